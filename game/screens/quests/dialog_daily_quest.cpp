#include "game/screens/quests/dialog_daily_quest.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/quests/achievement.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/screens/quests/achievement_node.h"
#include "game/screens/quests/daily_quest_node.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

namespace {
struct TabPage {
    std::string button, panel;
    bool (*isNotify)();
};
}
static const std::array kPages{
    TabPage{"root/tabs/tab_daily_quest", "root/daily_quest",
            [] { return cSingleton<cQuestDailySystem>::GetInstance()->isNotify(); }},
    TabPage{"root/tabs/tab_achievement", "root/achievement",
            [] { return cSingleton<cAchievementSystem>::GetInstance()->isNotify(); }},
};
static constexpr int kColumns = 2;
static constexpr float kRowScale = 0.8f;
static constexpr const char* kHintSeen = "ShowHintGetExpReward";  // a chest has been claimed here

static cQuestDailySystem& quests() {
    return *cSingleton<cQuestDailySystem>::GetInstance();
}

void cDialogDailyQuest::onEnter() {
    cDialog::onEnter();
    onPress("btnBack", [this] { hide(); });
    for (int tab = 0; tab < int(kPages.size()); ++tab) {
        const TabPage& page = kPages[size_t(tab)];
        if (auto* button = getUI()->find<Widget>(page.button)) button->onClick([this, tab] { setTab(tab); });
        cNodeAction::playEffect(getUI()->find(page.button + "/notify"), "nodes/notify.csb", "idle");
        choose(tab, false);
    }
    _listQuest = getUI()->find<ScrollView>("root/daily_quest/list_quest");
    _listAchievement = getUI()->find<ScrollView>("root/achievement/list_achievement");
    show();
    loadDailyQuest();
    loadAchievement();
    checkGiftProgress();
    setTab(QUESTS);
    listen(event_daily_quests, [this](auto&) {
        updateExp();
        updateDailyQuest();
        checkGiftProgress();
        checkNotify();
    });
    listen(event_achievements, [this](auto&) {
        loadAchievement();
        checkNotify();
    });
    checkNotify();
    LobbyLesson::checkDoneTask(TASK_PAGE_SHOWN);
}

// --- Tabs

void cDialogDailyQuest::setTab(int tab) {
    if (tab == _tab) return;
    if (_tab >= 0) {
        cSound::playClick();
        choose(_tab, false);
    }
    choose(_tab = tab, true);
}

void cDialogDailyQuest::choose(int tab, bool isChosen) {
    const TabPage& page = kPages[size_t(tab)];
    showPart(getUI(), page.panel, isChosen);
    Node* button = getUI()->find(page.button);
    if (!button) return;
    button->setScale(isChosen ? 1.2f : 1);
    showPart(button, "chosen", isChosen);
}

void cDialogDailyQuest::checkNotify() {
    for (const TabPage& page : kPages) showPart(getUI(), page.button + "/notify", page.isNotify());
}

// --- The quests of the day

void cDialogDailyQuest::countDown() {
    auto* label = getUI()->find<Text>("root/daily_quest/lblTimeLeft");
    if (!label) return;
    auto newDay = [this] {
        quests().checkToRefeshQuest();
        if (_listQuest) _listQuest->removeAllChildren();
        _rows.clear();
        loadDailyQuest();
        sendEvent(event_daily_quests);
    };
    Countdown::run(label, [] { return quests().getTimeToReset(); }, newDay);
}

void cDialogDailyQuest::loadDailyQuest() {
    countDown();
    updateExp();
    if (!_listQuest) return;
    for (const cQuestDaily& quest : quests().getListQuest()) {
        auto* row = cDailyQuestNode::createNode();
        _listQuest->addChild(row->owner());
        row->setScale(kRowScale);
        row->loadQuest(quest);
        if (!_btnFirstClaim && quest.isCanAcquire()) _btnFirstClaim = row->getClaimButton();
        _rows.emplace_back(row);
    }
    cGameUtils::rearrangeScrollviewHVCenter(_listQuest, kColumns, {});
}

// The rows stay where they are: nobody loses his place in the list.
void cDialogDailyQuest::updateDailyQuest() {
    auto& list = quests().getListQuest();
    for (size_t i = 0; i < std::min(list.size(), _rows.size()); ++i)
        if (_rows[i]) _rows[i]->loadQuest(list[i]);
}

void cDialogDailyQuest::updateExp() {
    int exp = quests().getCurExp();
    setPartText(getUI(), "root/daily_quest/progress/lblValue", std::to_string(exp));
    if (auto* bar = getUI()->find<LoadingBar>("root/daily_quest/progress/pbProcess"))
        bar->setPercent(float(exp));
}

Widget* cDialogDailyQuest::getFirstClaimButton() const {
    return _btnFirstClaim;
}

void cDialogDailyQuest::setEnableDailyQuestScroll(bool isEnabled) {
    if (_listQuest) _listQuest->setTouchable(isEnabled);
}

// --- The achievements

void cDialogDailyQuest::loadAchievement() {
    auto* achievements = cSingleton<cAchievementSystem>::GetInstance();
    achievements->checkAchievement();
    if (!_listAchievement) return;
    _listAchievement->removeAllChildren();
    for (const cAchievement& achievement : achievements->getListAchievement()) {
        auto* row = cAchievementNode::createNode();
        _listAchievement->addChild(row->owner());
        row->setScale(kRowScale);
        row->setAchievement(achievement);
    }
    cGameUtils::rearrangeScrollviewHVCenter(_listAchievement, kColumns, {});
    showPart(getUI(), "root/achievement/all_done", achievements->getListAchievement().empty());
}

// --- The chests

static Node* chestOf(const Node* ui, int slot) {
    return ui->find(format("root/daily_quest/progress/chest_%d", slot + 1));
}

// Behind a chest its light, or before it the hand that points at it.
static void addSign(Node* chest, const char* name, const char* layout, const char* animation, float scale,
                    int z) {
    if (chest->child(name)) return;
    auto* sign = layouts().createWithURL(layout);
    sign->playActionLoop(animation);
    sign->setScale(scale);
    sign->setPosition({-2, -7});
    sign->owner()->setName(name);
    chest->addChild(sign->owner(), z);
}

void cDialogDailyQuest::checkGiftProgress() {
    bool isHintWanted = cDataBase::getTable(db_misc)->getInt(kHintSeen) == 0;
    for (int slot = 0; slot < cQuestDailySystem::kGifts; ++slot) {
        Node* chest = chestOf(getUI(), slot);
        if (!chest) continue;
        bool isReady = quests().isCanClaimGiftSlot(slot), isClaimed = quests().isExpGiftClaimed(slot);
        setPartText(chest, "chest/lblValue", std::to_string(cQuestDailySystem::kExpEach * (slot + 1)));
        showPart(chest, "chest/closed", !isClaimed);
        showPart(chest, "chest/open", isClaimed);
        showPart(chest, "touch", isReady);
        if (auto* touch = chest->find<Widget>("touch")) touch->onClick([this, slot] { claimGift(slot); });
        if (isReady) addSign(chest, "light_effect", "nodes/light_effect_item.csb", "rotate", 0.5f, -1);
        if (Node* light = chest->child("light_effect")) light->setVisible(isReady);
        if (isReady && std::exchange(isHintWanted, false))
            addSign(chest, "TutorialHand", "controls/tutorial_hand/hand_move.csb", "touch", 0.7f, 1001);
    }
}

void cDialogDailyQuest::claimGift(int slot) {
    cDataBase::getTable(db_misc)->setInt(kHintSeen, 1);
    clearAllHand();
    cSound::playClick();
    quests().claimGiftSlot(slot);
}

void cDialogDailyQuest::clearAllHand() {
    for (int slot = 0; slot < cQuestDailySystem::kGifts; ++slot)
        if (Node* chest = chestOf(getUI(), slot))
            if (Node* hand = chest->child("TutorialHand")) hand->removeFromParent();
}
