// Timed boosts in battle, the speed button among them.
#include "engine/widgets/text.h"
#include "game/battle/boosts/dialog_buy_speed.h"
#include "game/battle/field/castle.h"
#include "game/battle/hud/dialog_exit.h"
#include "game/core/data_base.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/boosts/item_boost.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/skip_ads.h"
#include "tests/game/battle/battle_run.h"

class Boosts : public BattleRun {
protected:
    static void give(const std::string& id, int seconds, int level = 1) {
        cDataBase::getTable(db_item_boost)->setInt("time_left_v2_" + id, seconds);
        cDataBase::getTable(db_item_boost)->setInt("level_" + id, level);
    }
    static std::string state(const std::string& id) {
        return std::to_string(cBoostSystem::getBoostTimeLeft(id)) + " s at " +
               std::to_string(cBoostSystem::getLevelBoost(id));
    }
    static size_t badges() { return view().getNodeUI()->find("list_boost/list_items")->children().size(); }
    static std::string timeOnBadge() {
        return view()
            .getNodeUI()
            ->find("list_boost/list_items")
            ->children()[0]
            ->find<Text>("lblTime")
            ->text();
    }
    static cPowerUp& power() { return view().getPowerUp(); }
    static int speed() { return int(view().getGameSpeed()); }
    static cDialogBuySpeed* offer() { return cDialog::find<cDialogBuySpeed>(); }
    bool waitForOffer(double seconds) {
        for (; seconds > 0 && !offer(); seconds -= 0.1) wait(0.1);
        return offer();
    }
};

TEST_F(Boosts, LastLongerAndRiseWithEveryUse) {
    for (const char* expected : {"900 s at 1", "1800 s at 2", "2700 s at 3", "3600 s at 3"}) {
        cBoostSystem::useBoostItem("boost_atk", true);
        EXPECT_EQ(state("boost_atk"), expected);
    }
    EXPECT_EQ(cItemBoost("boost_atk").getCurLevel(), 3);
    give("boost_atk", 0, 3);
    EXPECT_EQ(cItemBoost("boost_atk").getCurLevel(), 0) << "it has run out";
    arena().buyBattlePass();
    cBoostSystem::useBoostItem("boost_atk", false);
    EXPECT_EQ(state("boost_atk"), "2700 s at 1");
}

TEST_F(Boosts, RunOutWithTheTimePlayed) {
    give("boost_hp", 100, 2);
    give("boost_atk", 200, 2);
    give("boost_game_spd", 300, 1);
    cBoostSystem::resetTimePlayed(125.7f);
    EXPECT_EQ(state("boost_hp") + ", " + state("boost_atk") + ", " + state("boost_game_spd"),
              "0 s at 0, 74 s at 2, 300 s at 1");
}

TEST_F(Boosts, WorkWhereThePlayerFightsTheUndead) {
    give("boost_hp", 1000, 2);
    give("boost_atk", 1000, 9);
    begin(0);
    EXPECT_FLOAT_EQ(power().getHP(), 1.3f);
    EXPECT_FLOAT_EQ(power().getAtkDamage(), 1.4f);
    EXPECT_EQ(badges(), 2u);
    begin(0, cStage::SPECIAL_MAP);
    EXPECT_FLOAT_EQ(power().getHP(), 1.3f) << "challenges, too";
    begin(0, cStage::ARENA);
    EXPECT_EQ(power().getHP(), 0);
    EXPECT_EQ(badges(), 0u);
    view().endGame(cGameView::LOST, true);
    wait(3);
    EXPECT_EQ(state("boost_hp"), "1000 s at 2") << "the arena takes no time off";
}

// Their time runs only while waves do, also in the save.
TEST_F(Boosts, EndInTheMiddleOfABattle) {
    give("boost_hp", 30);
    give("boost_atk", 500);
    begin(0);
    wait(10);
    EXPECT_EQ(state("boost_hp"), "30 s at 1") << "before the first card";
    stopWaves();
    cDialogExit::pauseBattle();
    wait(10);
    cDialog::find<cDialogExit>()->close();
    EXPECT_EQ(state("boost_hp"), "30 s at 1") << "in the menu";
    wait(31);
    EXPECT_EQ(state("boost_hp"), "0 s at 0");
    EXPECT_NEAR(cBoostSystem::getBoostTimeLeft("boost_atk"), 470, 2);
    EXPECT_EQ(power().getHP(), 0);
    ASSERT_EQ(badges(), 1u);
    std::string left = timeOnBadge();
    wait(10);
    EXPECT_NE(timeOnBadge(), left) << "the others go on";
    view().endGame(cGameView::LOST, true);
    wait(3);
    EXPECT_NEAR(cBoostSystem::getBoostTimeLeft("boost_atk"), 460, 4) << "charged once";
}

TEST_F(Boosts, DoubleTheSpeedAsLongAsTheirTimeIsUsed) {
    give("boost_game_spd", 20);
    begin(0);
    stopWaves();
    auto touch = [&] { click(view().getNodeUI(), "btnSpeed/btnSpeed"); };
    wait(5);
    touch();
    EXPECT_EQ(speed(), 2);
    wait(5);
    touch();
    EXPECT_EQ(speed(), 1);
    wait(5);
    EXPECT_NEAR(cBoostSystem::getBoostTimeLeft("boost_game_spd"), 15, 1) << "only the fast seconds";
    touch();
    EXPECT_TRUE(waitForOffer(16));
    EXPECT_EQ(speed(), 1);
    EXPECT_TRUE(view().isPause());
    player().addDiamond(100);
    int before = player().getCurDiamond();
    Node* dialog = offer()->getUI();
    click(dialog, "root/btnBuy");
    wait(1);
    ASSERT_EQ(player().getCurDiamond(), before) << "the finger was still in the battle";
    for (int i = 0; i < 2; ++i) click(dialog, "root/btnBuy");
    wait(1);
    EXPECT_EQ(player().getCurDiamond(), before - 20) << "once";
    EXPECT_FALSE(view().isPause());
    EXPECT_EQ(speed(), 2);

    view().endGame(cGameView::LOST, true);
    EXPECT_EQ(speed(), 1);
    wait(3);
    EXPECT_NEAR(cBoostSystem::getBoostTimeLeft("boost_game_spd"), 1799, 1);
    begin(0);
    EXPECT_EQ(speed(), 2) << "as the player has left it";
    give("boost_game_spd", 0);
    begin(0);
    EXPECT_EQ(speed(), 1) << "but not for nothing";
}

// An offer stays open while its ad is under way, and what it brings is the player's whatever happens.
TEST_F(Boosts, AreOfferedForAnAdWhileTheCastleIsInNeed) {
    sdk.setRemote("time_show_boost", -1);
    begin(0);
    stopWaves();
    view().getTeam(0).getCastle()->setHealth(100);
    EXPECT_FALSE(waitForOffer(62)) << "the makers want none";

    sdk.setRemote("time_show_boost", 60);
    give("boost_hp", 500);
    begin(0);
    stopWaves();
    EXPECT_FALSE(waitForOffer(62)) << "it stands firm";
    cCastle& castle = *view().getTeam(0).getCastle();
    castle.setHealth(100);
    ASSERT_TRUE(waitForOffer(1)) << "it is needed now";
    EXPECT_NEAR(cBoostSystem::getBoostTimeLeft("boost_hp"), 440, 3);
    EXPECT_FALSE(offer()->getUI()->find("root/btnBuy")->isVisible());
    click(offer()->getUI(), "bg");
    wait(0.1);
    EXPECT_TRUE(offer()) << "the finger was still in the battle";
    wait(1);

    sdk.answer("org/qmxSDK/qmxAdReward", "isAdsAvailable", "()Z", true);
    for (int result : {0, 1}) {
        click(offer()->getUI(), "root/btnAds");
        back();
        wait(1);
        ASSERT_TRUE(offer());
        BridgeInbox::deliver("org/qmxSDK/qmxAdReward.nativeAddRewarded", {result});
        wait(1);
        ASSERT_TRUE(offer());
    }
    wait(2);
    EXPECT_FALSE(offer());
    EXPECT_FALSE(view().isPause());
    EXPECT_EQ(castle.getHealth(), castle.getMaxHealth());
    EXPECT_EQ(badges(), 2u);

    castle.setHealth(100);
    EXPECT_FALSE(waitForOffer(50)) << "one a minute, at most";
    ASSERT_TRUE(waitForOffer(12));
    player().getSkipAds()->addSkipAds(2);
    click(offer()->getUI(), "root/btnAds");
    wait(0.1);
    EXPECT_EQ(player().getSkipAds()->getNumSkipAds(), 2) << "the finger was still in the battle";
    wait(1);
    for (int i = 0; i < 2; ++i) click(offer()->getUI(), "root/btnAds");
    wait(1);
    EXPECT_EQ(player().getSkipAds()->getNumSkipAds(), 1);
    EXPECT_EQ(badges(), 3u);
    castle.setHealth(100);
    EXPECT_FALSE(waitForOffer(130)) << "all of them work";
}

TEST_F(Boosts, AreOfferedWithoutWaitingForAVideoThatNeverComes) {
    const std::string kAds = "org/qmxSDK/qmxAdReward";
    sdk.answer(kAds, "isAdsAvailable", "()Z", true);
    begin(0);
    stopWaves();
    click(view().getNodeUI(), "btnSpeed/btnSpeed");
    ASSERT_TRUE(waitForOffer(1));
    wait(1);
    click(offer()->getUI(), "root/btnAds");
    for (double seconds : {5, 12}) {
        EXPECT_TRUE(offer());
        wait(seconds);
        back();
        wait(1);
    }
    EXPECT_FALSE(offer());
    EXPECT_FALSE(view().isPause());
    BridgeInbox::deliver(kAds + ".nativeAddRewarded", {1});
    wait(1);
    EXPECT_EQ(state("boost_game_spd"), "1800 s at 1") << "late, but earned";
}
