#include <algorithm>
#include <array>

#include "engine/base/log.h"
#include "game/core/data_base.h"
#include "game/lessons/tutorial_army.h"
#include "game/lessons/tutorial_features.h"
#include "game/lessons/tutorial_gifts.h"
#include "game/lessons/tutorial_lobby.h"
#include "game/lessons/tutorial_places.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/gifts/daily_gift.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/lobby/location_map_ui.h"
#include "game/services/remote_switches.h"

static int marked(const char* key) {
    return cDataBase::getTable(db_misc)->getInt(key);
}

static bool isGiftDue() {
    return marked("ShowTutGetGift") == 0 && !DailyGifts::isOver() &&
           cGameUtils::getSecondDailyGiftRefesh() <= 0 &&
           cSingleton<cUnlockFeature>::GetInstance()->isNews(feature_daily_reward);
}

static bool isSkillDue() {
    return marked("ShowTutUpgradeSkill") == 0 && cTutUpgradeSkill::isDue();
}

static bool isChestDue() {
    int points = player().getGiftPoint();
    return marked("ShowTutGetChest") == 0 && points >= cGameUtils::getPointRequireGift();
}

// --- All that there are

template <class T>
static LobbyTutorial* create() {
    return make<T>();
}

namespace {
struct Lesson {
    std::string_view name;
    bool (*isDue)();
    LobbyTutorial* (*create)();
};
}
static constexpr std::array kLessons{
    Lesson{"army", &cTutorialUpgradeArmy::isDue, &create<cTutorialUpgradeArmy>},
    Lesson{"campaign", [] { return marked("ShowTutPlayCampaign") == 0; }, &create<cTutorialLobby>},
    Lesson{"gift", &isGiftDue, &create<cTutorialGift>},
    Lesson{"quests", [] { return marked("ShowTutGetQuest") == 0; }, &create<cTutorialDailyQuest>},
    Lesson{"forge", [] { return marked("ShowTutForge") == 1; }, &create<cTutorialForge>},
    Lesson{"spells", [] { return marked("ShowTutSpell") == 1; }, &create<cTutorialUpSpell>},
    Lesson{"levels", &cTutorialExpGift::isDue, &create<cTutorialExpGift>},
    Lesson{"skill", &isSkillDue, &create<cTutUpgradeSkill>},
    Lesson{"chest", &isChestDue, &create<cTutorialChestGift>},
    Lesson{"shop", [] { return marked("StartShowTutShop") == 1; }, &create<cTutorialShop>},
    Lesson{"training", &cTutorialBarrack::isDue, &create<cTutorialBarrack>},
    Lesson{"boosts", [] { return marked("StartShowTutBoost") == 1; }, &create<cTutorialBoost>},
    Lesson{"gems", &cTutUsingGem::isDue, &create<cTutUsingGem>},
};

// --- The one that runs. It lives in the lobby.

static Weak<LobbyTutorial> s_lesson;

bool LobbyLesson::start(std::string_view name) {
    auto* lobby = sLobby::getInstance();
    if (!lobby) return false;
    if (!cDialog::_dialogList.empty()) return isInTutorial();
    auto lesson = std::ranges::find(kLessons, name, &Lesson::name);
    if (lesson == kLessons.end()) logWarning("there is no lesson \"%s\"", name);
    if (lesson == kLessons.end() || !lesson->isDue()) return false;
    leave();
    if (auto* map = lobby->getLocationMapUI()) map->removeHand();
    s_lesson = lesson->create();
    s_lesson->addDialogComponent(lobby);
    s_lesson->addTask();
    s_lesson->init();
    return true;
}

void LobbyLesson::leave() {
    if (s_lesson) s_lesson->leave();
}

bool LobbyLesson::isInTutorial() {
    return s_lesson && s_lesson->isRunning();
}

bool LobbyLesson::isCurrentTask(int task) {
    return isInTutorial() && s_lesson->isCurrentTask(task);
}

bool LobbyLesson::checkDoneTask(int task, Object* about) {
    if (!isInTutorial()) return false;
    Ref<LobbyTutorial> lesson(s_lesson);
    bool isAwaited = lesson->checkDoneTask(task, about);
    if (lesson->isDone()) {
        lesson->finish();
        lesson->leave();
    }
    return isAwaited;
}
