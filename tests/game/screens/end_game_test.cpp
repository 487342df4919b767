// What the armies have of a battle, and what the player is shown of a new level.
#include "engine/widgets/text.h"
#include "game/battle/result/dialog_end_game.h"
#include "game/battle/result/dialog_reward_end_game.h"
#include "game/battle/result/dialog_skill_unlock.h"
#include "game/battle/result/dialog_statistical.h"
#include "game/battle/units/tracking_data.h"
#include "game/core/data_base.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_level.h"
#include "game/screens/goods/dialog_level_up.h"
#include "game/screens/goods/summary_gifts.h"
#include "tests/game/battle/battle_run.h"

class AfterBattle : public BattleRun {
protected:
    static cArmyData& swordsman() { return *armies().getArmy("Swordsman"); }
    template <class T>
    static Node* page() {
        return cDialog::find<T>()->getUI();
    }
    void leaveResult() {
        view().endGame(cGameView::WON, false);
        wait(7);
        click(page<cDialogRewardEndGame>(), "bg");
    }
};

TEST_F(AfterBattle, ArmiesGainLevelsBeforeThePlayerGoesOn) {
    begin(1);
    cDataBase::getTable(db_army)->setInt("Swordsman", 4);
    int level = swordsman().getCurLevel(), first = swordsman().getRequireExp(level);
    armies()._mapExpPending = {{"Swordsman", first + 5}, {"Nobody", 10}};
    leaveResult();
    EXPECT_EQ(swordsman().getCurLevel(), level + 1) << "at once, whatever becomes of the screen";
    EXPECT_EQ(swordsman().getCurExp(), 5);
    EXPECT_TRUE(armies()._mapExpPending.empty());
    EXPECT_EQ(sdk.count("showInterstitialAd()"), 1);
    click(page<cDialogEndGame>(), "bg");
    EXPECT_EQ(wait(4), "") << "there is more to see";
    EXPECT_FALSE(page<cDialogEndGame>()->find("list_army/1")->isVisible());
    EXPECT_EQ(page<cDialogEndGame>()->find<Text>("list_army/0/node_exp_bar/lblLevel")->text(), "Lv. 5");

    for (auto [cat, damage] : {std::pair{"Swordsman", 100}, {"Archer", 300}})
        cSingleton<cTrackingData>::GetInstance()->trackDamage(cat, damage);
    click(page<cDialogEndGame>(), "btn_statis/bg");
    wait(1);
    EXPECT_EQ(page<cDialogStatistical>()->find<Text>("node_purr_0/lblPercent")->text(), "75%");
    EXPECT_FALSE(cDialog::find<cDialogEndGame>()->isVisible());
    click(page<cDialogStatistical>(), "bg");
    wait(1);
    EXPECT_TRUE(cDialog::find<cDialogEndGame>()->isVisible());
    ASSERT_TRUE(cDialog::find<cDialogSkillUnlock>()) << "its second talent";
    cDialog::find<cDialogSkillUnlock>()->close();
    click(page<cDialogEndGame>(), "bg");
    EXPECT_EQ(wait(4), "sLoadingToGame sLobby");
}

TEST_F(AfterBattle, TheVeryFirstVictoryRaisesTheFirstCat) {
    armies()._mapExpPending = {{"Swordsman", 1}};
    view().endGame(cGameView::WON, false);
    EXPECT_EQ(swordsman().getCurLevel(), 2);
}

TEST_F(AfterBattle, ANewPlayerLevelIsAnnouncedInTheLobbyWithWhatItBrings) {
    auto* level = cSingleton<cUserLevel>::GetInstance();
    while (level->getCurLevel() < 5)
        level->addExp(level->getExpRequire());  // 69 mana and 29 cats become 72 and 30
    armies()._mapExpPending.clear();
    leaveResult();
    wait(5);
    Node* page = AfterBattle::page<cDialogLevelUp>();
    std::string rows;
    for (int row = 0; row < 4; ++row) {
        Node* stat = page->find("root/attr_" + std::to_string(row));
        if (!stat->isVisible()) continue;
        for (const char* text : {"lblTitle", "lblCurrent", "lblNext"})
            rows += stat->find<Text>(text)->text() + " ";
    }
    EXPECT_EQ(rows, "Max mana 69 72 Cards in reserve 29 30 Mana a second 2.30 2.40 ");
    EXPECT_FALSE(level->getIsUserLevelUp());
}

TEST_F(AfterBattle, SeveralRewardsStandInOneRowOrTwo) {
    struct Case {
        const char* rewards;
        size_t first, second;
    };
    for (auto [rewards, first, second] : {
             Case{"money:gold:100|gem:ruby_1:1|money:gold:50", 2, 0},
             Case{
                 "gem:ruby_1:1|gem:ruby_2:1|gem:ruby_3:1|gem:ruby_4:1|gem:ruby_5:1|gem:opal_1:1|gem:opal_2:1",
                 4, 3},
         }) {
        auto* summary = cDialog::createDialog<cSummaryGifts>();
        summary->load(cListUnitContent(rewards)._list);
        EXPECT_EQ(summary->getUI()->find("list_gift_0")->children().size(), first);
        EXPECT_EQ(summary->getUI()->find("list_gift_1")->children().size(), second);
        summary->close();
    }
}

TEST_F(AfterBattle, NoNewTalentIsTappedAwayUnseen) {
    begin(1);
    std::string shown;
    auto* dialog = cDialog::createDialog<cDialogSkillUnlock>();
    dialog->setListTalent({"talent_sword_crit", "talent_tank_stun"});
    for (int taps = 0; taps < 3; ++taps) {
        click(dialog->getUI(), "root/btnNext");
        wait(taps == 0 ? 1 : 0);
        shown += dialog->getUI()->find<Text>("root/skill/skill_detail/lblName")->text() + ", ";
    }
    EXPECT_EQ(shown, "Swordsman: Heavy blow, Spellblade: Thunder strike, Spellblade: Thunder strike, ");
    EXPECT_TRUE(dialog->isHiding());
}
