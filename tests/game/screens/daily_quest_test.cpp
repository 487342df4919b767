// The lobby's quests: those of the day with their chests, and the achievements.
#include "game/screens/quests/dialog_daily_quest.h"

#include "engine/layout/layout.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/rules/quests/achievement.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/quests/quest_system.h"
#include "game/screens/campaign/dialog_level_select.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/dialog_chest_open.h"
#include "game/screens/quests/chest_quest_gift_node.h"
#include "game/screens/quests/daily_quest_node.h"
#include "tests/game/game_run.h"

class DailyQuestPage : public GameRun {
protected:
    DailyQuestPage() {
        reachLobby();
        wait(0.5);
        for (const char* key : {"battles", "login_to_game"}) quests().forceFinishQuest(key);
        quests().setCurExp(25);
    }

    static cQuestDailySystem& quests() { return *cSingleton<cQuestDailySystem>::GetInstance(); }
    Node* open() {
        click(ui(), "bot_bar/btnQuest/bg");
        wait(1);
        return cDialog::find<cDialogDailyQuest>()->getUI();
    }
    static std::string text(Node* node, const std::string& path) { return node->find<Text>(path)->text(); }
    // One sign for each chest: h a hand, c can be claimed, o open, - closed
    static std::string chests(Node* page) {
        std::string signs;
        for (int i = 1; i <= 5; ++i) {
            Node* chest = page->find("root/daily_quest/progress/chest_" + std::to_string(i));
            signs += chest->child("TutorialHand")             ? 'h'
                     : chest->find("touch")->isVisible()      ? 'c'
                     : chest->find("chest/open")->isVisible() ? 'o'
                                                              : '-';
        }
        return signs;
    }
    template <class T>
    static void closeAll() {
        while (auto* dialog = cDialog::find<T>()) dialog->close();
    }
};

// A claimed quest moves to the end, so that its row shows another one before the click is over.
TEST_F(DailyQuestPage, BringsExperienceForWhatIsDone) {
    Node* page = open();
    EXPECT_FALSE(ui()->isVisible());
    auto& rows = page->find("root/daily_quest/list_quest")->children();
    ASSERT_EQ(rows.size(), quests().getListQuest().size());
    cQuestDaily first = quests().getListQuest().front();
    auto* button = cDialog::find<cDialogDailyQuest>()->getFirstClaimButton();
    ASSERT_EQ(button, rows.front()->find("btnClaim"));
    button->click();
    EXPECT_EQ(sdk.count("logEvent(daily_quest_claim, quest_id;" + first._key + ")"), 1);
    EXPECT_EQ(text(page, "root/daily_quest/progress/lblValue"), std::to_string(25 + first._exp));
    for (size_t i = 0; i < rows.size(); ++i) {
        const cQuestDaily& quest = quests().getListQuest()[i];
        EXPECT_EQ(text(rows[i], "cur_quest/lblTitle"), quest.getDesc());
        EXPECT_EQ(rows[i]->find("btnClaim")->isVisible(), quest.isCanAcquire());
        EXPECT_EQ(rows[i]->find("btnGoTo")->isVisible(), !quest._isClaimed && !quest.isCanAcquire());
        EXPECT_EQ(rows[i]->find("checkDone")->isVisible(), quest._isClaimed);
    }
    back();
    wait(1);
    EXPECT_TRUE(ui()->isVisible());
}

TEST_F(DailyQuestPage, ShowsTheQuestsOfANewDayWhenTheOldOneEnds) {
    Node* page = open();
    quests().setCurExp(40);
    Clock::setUnixTime(double(Clock::unixTime()) + quests().getTimeToReset());
    wait(1);
    EXPECT_EQ(quests().getCurExp(), 0);
    EXPECT_GT(quests().getTimeToReset(), 86000);
    EXPECT_EQ(page->find("root/daily_quest/list_quest")->children().size(), quests().getListQuest().size());
}

TEST_F(DailyQuestPage, PointsAtTheFirstChestUntilOneIsClaimed) {
    Node* page = open();
    EXPECT_EQ(chests(page), "h----");
    quests().setCurExp(130);
    cDialog::find<cDialogDailyQuest>()->close();
    page = open();
    EXPECT_EQ(chests(page), "hcccc");
    click(page, "root/daily_quest/progress/chest_2/touch");
    EXPECT_TRUE(cDialog::find<cDialogChestOpen>());
    EXPECT_EQ(chests(page), "coccc");
    closeAll<cDialogChestOpen>();
    cDialog::find<cDialogDailyQuest>()->close();
    EXPECT_EQ(chests(open()), "coccc");
}

TEST_F(DailyQuestPage, MakesWayForWhereAQuestLeads) {
    for (int isBanned : {0, 1}) {
        Node* page = open();
        auto* row = cDailyQuestNode::createNode();
        page->addChild(row->owner());
        row->loadQuest(cQuestDaily("battle"));
        cDataBase::getTable(db_user)->setInt("user_banned", isBanned);
        click(row->owner(), "btnGoTo");
        wait(1);
        EXPECT_FALSE(cDialog::find<cDialogDailyQuest>());
        EXPECT_EQ(cDialog::find<cDialogLevelSelect>() != nullptr, !isBanned);
        closeAll<cDialogLevelSelect>();
    }
}

TEST_F(DailyQuestPage, OffersTheNextAchievementInPlaceOfAClaimedOne) {
    cDataBase::getTable(db_stage_level)->setInt("Stage_1", 7);
    Node* page = open();
    click(page, "root/tabs/tab_achievement");
    EXPECT_FALSE(page->find("root/daily_quest")->isVisible());
    auto& rows = page->find("root/achievement/list_achievement")->children();
    size_t count = rows.size();
    EXPECT_EQ(text(rows[0], "root/btnClaim/lblTitle"), "Claim");
    EXPECT_TRUE(page->find("root/tabs/tab_achievement/notify")->isVisible());
    click(rows[0], "root/btnClaim");
    EXPECT_EQ(sdk.count("logEvent(achievement_claim, achievement_id;stage_5)"), 1);
    EXPECT_TRUE(cDialog::find<cDialogChestClaim>());
    EXPECT_EQ(rows.size(), count);
    EXPECT_EQ(text(rows[0], "root/lblTitle"), cAchievement("stage_10").getDesc());
    EXPECT_FALSE(rows[0]->find<Widget>("root/btnClaim")->isEnabled());
    EXPECT_FALSE(page->find("root/tabs/tab_achievement/notify")->isVisible());
}

// --- The chest of the challenges

TEST_F(DailyQuestPage, QuestPointsCountUpWhenTheyHaveArrived) {
    auto* system = cSingleton<cQuestSystem>::GetInstance();
    int required = system->getGiftProgressRequire();
    auto shown = [&](int points, int of) { return std::to_string(points) + "/" + std::to_string(of); };
    Node* panel = Layout::load("dialogs/quest/quest_chest.csb");
    Loop::scene()->addChild(panel);
    auto* chest = panel->obtain<cChestQuestGiftNode>();
    chest->loadChest();
    EXPECT_EQ(text(panel, "progress/lblValue"), shown(0, required));
    EXPECT_FALSE(panel->find("btnClaim")->isVisible());

    system->addProgressGiftPoint(required + 1);
    chest->loadChest();
    EXPECT_TRUE(panel->find("btnClaim")->isVisible());
    wait(1.9);
    EXPECT_EQ(text(panel, "progress/lblValue"), shown(0, required));
    wait(1.3);
    EXPECT_EQ(text(panel, "progress/lblValue"), shown(required + 1, required));

    click(panel, "btnClaim");
    EXPECT_TRUE(cDialog::find<cDialogChestOpen>());
    EXPECT_EQ(text(panel, "progress/lblValue"), shown(1, system->getGiftProgressRequire()));
    EXPECT_FALSE(panel->find("btnClaim")->isVisible());
}
