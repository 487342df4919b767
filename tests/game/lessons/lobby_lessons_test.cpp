// The lobby's lessons, as somebody goes through them who touches only what the hand points at.
#include "game/ui/lobby_lesson.h"

#include <optional>

#include "engine/base/text.h"
#include "engine/draw/view.h"
#include "game/core/data_base.h"
#include "game/lessons/tutorial_hand.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/screens/settings/dialog_setting.h"
#include "tests/game/game_run.h"

class LobbyLessons : public GameRun {
protected:
    ~LobbyLessons() override { View::setFrameSize({800, 480}); }

    void enterLobby(int stagesWon) {
        settings.setText("db_stage_level", "Stage_1:" + std::to_string(stagesWon) + ";");
        launch();
        ASSERT_EQ(wait(5), "sLogo sSplashScreen sLobby");
        LobbyLesson::leave();
        while (!cDialog::_dialogList.empty()) cDialog::_dialogList.back()->close();
        wait(0.1);
    }

    static cTutorialHand* hand() {
        for (auto& layer : Loop::scene()->children())
            if (auto* hand = dynamic_cast<cTutorialHand*>(layer->child("TUTORIAL_HAND"))) return hand;
        return nullptr;
    }

    // Where the hand lets a finger through, or nowhere.
    static std::optional<Vec2> wayThrough() {
        if (!hand()) return {};
        Vec2 point = hand()->child("TutorialHand")->worldPosition();
        bool isOnScreen = Rect({}, View::visibleSize()).contains(point);
        return isOnScreen && hand()->isInTouch(point) ? std::optional(point) : std::nullopt;
    }

    void follow() {
        for (int second = 0; LobbyLesson::isInTutorial(); ++second) {
            ASSERT_LT(second, 30) << "the lesson does not end";
            wait(1);
            auto point = wayThrough();
            if (LobbyLesson::isCurrentTask(TASK_TOUCH_STOPPED)) point = Vec2{20, 20};  // or anywhere else
            if (point) drag(*point, *point);
            wait(0.1);
        }
    }

    void expectFreeTouches() {
        wait(3);
        EXPECT_FALSE(LobbyLesson::isInTutorial());
        EXPECT_EQ(hand(), nullptr);
        while (!cDialog::_dialogList.empty()) cDialog::_dialogList.back()->close();
        wait(0.1);
        tap(ui()->find("btnSetting/bg"));
        wait(0.1);
        EXPECT_NE(cDialog::find<cDialogSetting>(), nullptr);
    }

    static int mark(const char* name) { return cDataBase::getTable(db_misc)->getInt(name); }
};

struct LessonCase {
    const char* name;
    int stagesWon;
    const char* mark;
    int learnt;
    const char* misc = "";  // what is saved before
    const char* ending = "sLobby";
    void (*prepare)() = [] {};
};

static cArmyData* firstCat() {
    return cSingleton<cDataBalance>::GetInstance()->armyList()->getArmy("Swordsman");
}
static void raiseCat() {
    firstCat()->addExp(firstCat()->getRequireExp());
}
static void giveSkillCards() {
    const std::string& skill = firstCat()->getTalentNames()[0];
    cUnitContent("material_skill", skill, 100).acquire();
    cUnitContent("money:gold:10000").acquire();
}
static void giveGiftPoints() {
    cSingleton<cUserProfiler>::GetInstance()->addGiftPoint(5);
}

class EveryLesson : public LobbyLessons, public testing::WithParamInterface<std::tuple<LessonCase, Size>> {};

TEST_P(EveryLesson, LeadsWhoFollowsTheHandToItsEnd) {
    auto& [lesson, screen] = GetParam();
    View::setFrameSize(screen);
    settings.setText("db_misc", lesson.misc);
    enterLobby(lesson.stagesWon);
    lesson.prepare();
    sdk.calls.clear();
    ASSERT_TRUE(LobbyLesson::start(lesson.name));
    follow();
    EXPECT_EQ(mark(lesson.mark), lesson.learnt);
    EXPECT_EQ(sdk.count("logEvent(tutorial_complete, )"), 1);
    EXPECT_EQ(sceneName(), lesson.ending);
    if (sceneName() == "sLobby") expectFreeTouches();
}

static std::string nameOf(const testing::TestParamInfo<std::tuple<LessonCase, Size>>& test) {
    auto& [lesson, screen] = test.param;
    return format("%s_%.0fx%.0f", lesson.name, screen.width, screen.height);
}

INSTANTIATE_TEST_SUITE_P(
    , EveryLesson,
    testing::Combine(
        testing::Values(
            LessonCase{"quests", 1, "ShowTutGetQuest", 1}, LessonCase{"gift", 2, "ShowTutGetGift", 1},
            LessonCase{"campaign", 1, "ShowTutPlayCampaign", 1, "", "sLoadingToGame"},
            LessonCase{"army", 1, "ShowTutUpgradeArmy", 2, "ShowTutUpgradeArmy:1;", "sLobby", &raiseCat},
            LessonCase{"forge", 6, "ShowTutForge", 0, "ShowTutForge:1;"},
            LessonCase{"spells", 3, "ShowTutSpell", 0, "ShowTutSpell:1;"},
            LessonCase{"levels", 1, "ShowTutExpClaim", 0, "ShowTutExpClaim:1;"},
            LessonCase{"skill", 3, "ShowTutUpgradeSkill", 2, "", "sLobby", &giveSkillCards},
            LessonCase{"chest", 5, "ShowTutGetChest", 1, "", "sLobby", &giveGiftPoints}),
        testing::Values(Size{800, 480}, Size{1067, 480}, Size{800, 600})),
    nameOf);
