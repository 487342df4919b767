// How battles are won and lost, and what the player has of it.
#include "engine/widgets/text.h"
#include "game/battle/attacks/attack_info.h"
#include "game/battle/behaviours/behavior_get_summon.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/castle.h"
#include "game/battle/result/dialog_reward_end_game.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/waves/enemy_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/data_base.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/special_offer.h"
#include "game/rules/spells/user_item.h"
#include "game/ui/figures/character_obj.h"
#include "tests/game/battle/battle_run.h"

class BattleEnd : public BattleRun {
protected:
    static int stagesWon() { return cSingleton<cLocationMap>::GetInstance()->getCurStage(1); }
    // What the stage brings is shown first, until it has been tapped.
    void awaitResult() {
        for (int second = 0; second < 20 && !cDialog::find<cDialogRewardEndGame>(); ++second) {
            wait(1);
            for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
                if (!cDialog::find<cDialogRewardEndGame>()) Input::finger(0, phase, {400, 240});
                Loop::tick();
            }
        }
        wait(3);
    }
    std::string leaveResult() {
        awaitResult();
        click(cDialog::find<cDialogRewardEndGame>()->getUI(), "bg");
        return wait(4);
    }
    void play(int stage, int result, bool givenUp) {
        begin(stage);
        view().endGame(result, givenUp);
    }
};

// Whoever leaves the game while the result is told has all of it, and once.
TEST_F(BattleEnd, IsSettledInItsLastTick) {
    auto campaign = [this](int level) {
        return [this, level] {
            while (stagesWon() < level) cSingleton<cLocationMap>::GetInstance()->winStage(1);
            begin(level);
        };
    };
    auto arena = [this] { begin(0, cStage::ARENA); };
    struct Case {
        std::function<void()> begin;
        int result;
        std::vector<const char*> changes;  // sets of the save
    };
    for (auto& [begin, result, changes] : std::vector<Case>{
             {campaign(5), cGameView::WON, {"db_user", "db_stage_level", "db_army", "db_army_exp"}},
             {campaign(7), cGameView::WON, {"db_user", "db_stage_level", "db_notify"}},
             {campaign(7), cGameView::LOST, {"db_user", "db_army_exp"}},
             {arena, cGameView::WON, {"db_pvp"}},
             {arena, cGameView::LOST, {"db_pvp"}},
         }) {
        begin();
        armies()._mapExpPending = {{"Swordsman", 10}};
        std::string before = cDataBase::getData();
        view().endGame(result, false);
        std::string settled = cDataBase::getData();
        for (const char* set : changes)
            EXPECT_NE(cDataBase::getDataFromDB(settled, set), cDataBase::getDataFromDB(before, set)) << set;
        EXPECT_FALSE(cDataBase::getTable(db_pvp)->getBool("is_quit_pvp"));
        awaitResult();
        if (auto* dialog = cDialog::find<cDialogRewardEndGame>()) click(dialog->getUI(), "bg");
        EXPECT_EQ(wait(5), "");
        EXPECT_EQ(cDataBase::getData(), settled) << "stage " << view().getStage()->getLevel();
    }
}

TEST_F(BattleEnd, OpensTheNextStageOnlyWhenTheNewestIsWon) {
    struct Case {
        int stage, result, stagesWon;
    };
    for (auto [stage, result, won] : {
             Case{3, cGameView::LOST, 3},
             Case{1, cGameView::WON, 3},
             Case{3, cGameView::WON, 4},
         }) {
        begin(stage);
        view().endGame(result, false);
        view().endGame(cGameView::WON, false);  // it is over
        EXPECT_EQ(leaveResult(), "sLoadingToGame sLobby");
        EXPECT_EQ(stagesWon(), won) << "stage " << stage;
    }
}

TEST_F(BattleEnd, PaysAsTheStageIsWorth) {
    struct Case {
        int stage, result;
        bool givenUp;
        int least, most;
    };
    for (auto [stage, result, givenUp, least, most] : {
             Case{3, cGameView::LOST, false, 14, 14},
             Case{3, cGameView::LOST, true, 10, 20},
             Case{1, cGameView::WON, false, 48, 48},
             Case{3, cGameView::WON, false, 140, 140},
         }) {
        int before = player().getCurGold();
        play(stage, result, givenUp);
        int gold = player().getCurGold() - before;
        EXPECT_TRUE(gold >= least && gold <= most) << gold << " gold for stage " << stage << ", " << result;
    }
    EXPECT_EQ(sdk.count("setUserProperty(level_complete, 0-9)"), 2);
    arena().buyBattlePass();
    int before = player().getCurGold();
    play(4, cGameView::WON, false);
    EXPECT_EQ(player().getCurGold() - before, 150 + 15);
}

TEST_F(BattleEnd, PaysAFirstWinOnEachMap) {
    cDataBase::getTable(db_stage_level)->setInt("Stage_2", 4);
    auto goldOf = [&](int level) {
        auto* stage = make<cStage>();
        stage->load(2, level, cStage::CAMPAIGN, 0);
        begin(stage);
        int before = player().getCurGold();
        view().endGame(cGameView::WON, false);
        return player().getCurGold() - before;
    };
    EXPECT_GT(goldOf(4), goldOf(3) * 2);
}

TEST_F(BattleEnd, BringsNewsThatAreThePlayersBeforeTheyAreSeen) {
    auto* sorcerers = armies().getArmy("Sorcerer");
    auto isPlayed = [this](const char* music) { return loudspeaker.log.find(music) != std::string::npos; };
    auto win = [&](int stage) {
        while (stagesWon() < stage) cSingleton<cLocationMap>::GetInstance()->winStage(1);
        begin(stage);
        loudspeaker.log.clear();
        view().endGame(cGameView::WON, false);
        wait(3);
        EXPECT_FALSE(cDialog::find<cDialogRewardEndGame>()) << "who has not seen them is not asked to go";
        EXPECT_TRUE(isPlayed("bgm_lobby")) << "silence would seem a fault";
        EXPECT_FALSE(isPlayed("ingame_victory")) << "it would be over before the result";
    };
    ASSERT_FALSE(sorcerers->isUnlocked());
    win(6);
    EXPECT_TRUE(sorcerers->isUnlocked());
    leaveResult();
    EXPECT_TRUE(isPlayed("ingame_victory"));
    win(7);
    EXPECT_EQ(cSingleton<cUserItem>::GetInstance()->getListUnlocked().back(), "item_mana");
    leaveResult();
    win(9);
    EXPECT_EQ(player().getNumMisc("slot_on_field"), 9);
    EXPECT_EQ(leaveResult(), "sLoadingToGame sLobby");
}

TEST_F(BattleEnd, TellsTheLobbyWhatToAnnounce) {
    auto* features = cSingleton<cUnlockFeature>::GetInstance();
    for (auto [won, news] : {std::pair{features->getLevelUnlock(feature_endless_mode), "UNLOCK_ENDLESS_MODE"},
                             {features->getLevelUnlock(feature_raid), "UNLOCK_RAID"},
                             {15, "need_show_rate"}}) {
        cDataBase::getTable(db_stage_level)->setInt("Stage_1", won - 1);
        EXPECT_FALSE(cDataBase::getTable(db_misc)->getBool(news)) << won;
        play(won - 1, cGameView::WON, false);
        EXPECT_TRUE(cDataBase::getTable(db_misc)->getBool(news)) << won;
    }
}

TEST_F(BattleEnd, PaysForAnAdOnce) {
    sdk.answer("org/qmxSDK/qmxAdReward", "isAdsAvailable", "()Z", true);
    play(3, cGameView::LOST, false);
    awaitResult();
    EXPECT_FALSE(cDialog::find<cDialogRewardEndGame>()->getUI()->find("root/btnReward")->isVisible())
        << "it is for winners";
    play(3, cGameView::WON, false);
    awaitResult();
    int before = player().getCurDiamond();
    auto* result = cDialog::find<cDialogRewardEndGame>();
    auto& paid = result->getUI()->find("root/list_gift")->children();
    ASSERT_FALSE(paid.empty());
    EXPECT_EQ(paid[0]->find<Text>("root/lblNum")->text(), "140");
    click(result->getUI(), "root/btnReward");
    EXPECT_EQ(sdk.count("showAds()"), 1);
    EXPECT_EQ(player().getCurDiamond(), before);
    result->close();  // the player has what was earned, whatever becomes of the screen
    for (int i = 0; i < 2; ++i) BridgeInbox::deliver("org/qmxSDK/qmxAdReward.nativeAddRewarded", {1});
    wait(2);
    EXPECT_EQ(player().getCurDiamond(), before + 5);
}

TEST_F(BattleEnd, CountsLossesUntilTheNextWin) {
    auto* offers = cSingleton<cSpecialOffer>::GetInstance();
    play(3, cGameView::LOST, false);
    begin(3);
    wait(61);  // only looked in, for however long
    view().endGame(cGameView::LOST, true);
    EXPECT_EQ(offers->getLoseContinue(), 1);
    begin(30);  // whose enemies fill the field: the others wait
    view().getTeam(0).getCastle()->setMaxHealth(1000000, 0);
    view().skipWave();
    wait(61);
    view().endGame(cGameView::LOST, true);
    EXPECT_EQ(offers->getLoseContinue(), 2) << "who gives up then has fought";
    begin(30);
    view().skipWave();
    cEnemySpawn& waves = *view().getMapLoader().getEnemySpawn();
    float skipped = 0;
    for (int wave = 0; wave < waves.getNumGroup(); ++wave) waves.skipGroup(wave, skipped, 0);
    view().endGame(cGameView::LOST, true);
    EXPECT_EQ(offers->getLoseContinue(), 3) << "and so has who calls the waves early";
    play(1, cGameView::WON, false);
    EXPECT_EQ(offers->getLoseContinue(), 0);
}

TEST_F(BattleEnd, LeavesNobodyWalkingOnTheSpot) {
    cHero *walker = place("Zombie", 1, {600, 200}), *called = place("SkeletonSword", 1, {500, 200});
    cHero *digger = place("ZombieDigger", 1, {600, 100}), *golem = place("Golem", 1, {500, 100});
    called->setPriorityState<cBehaviorGetSummon>(STATE_GET_SUMMON)->playAnim("SkeletonSword", 0);
    digger->setStateBehavior(STATE_DIG);
    golem->playDie();
    view().endGame(cGameView::LOST, false);
    wait(4);
    EXPECT_FALSE(called->isSubState(cHero::SUB_HIDDEN)) << "its circle has opened";
    for (cHero* unit : {walker, called}) EXPECT_EQ(unit->getAnim()->getCurAnimName(), "idle");
    for (cHero* unit : {digger, golem})
        EXPECT_NE(unit->getAnim()->getCurAnimName(), "idle") << "below the ground, or in pieces";
}

TEST_F(BattleEnd, IsAWinWhenBothSidesFallTogether) {
    view().skipWave();
    EXPECT_EQ(view().getEndState(), cGameView::NOT_OVER);
    cCastle* castle = view().getTeam(0).getCastle();
    cHero* enemy = place("Zombie", 1, {600, 200});
    castle->getHitPureDamage({100000, enemy}, false, false);
    EXPECT_FALSE(castle->isAvailable());
    EXPECT_EQ(view().getEndState(), cGameView::LOST);
    view().getMapLoader().getEnemySpawn()->setDone();
    enemy->setDestroy(true);
    view().getTeam(1).onUpdate(0);
    EXPECT_EQ(view().getEndState(), cGameView::WON);
}

TEST_F(BattleEnd, OfTheArenaComesWithACastle) {
    begin(0, cStage::ARENA);
    EXPECT_TRUE(cDataBase::getTable(db_pvp)->getBool("is_quit_pvp"));
    wait(1);
    EXPECT_EQ(view().getEndState(), cGameView::NOT_OVER) << "though nobody is on the field";
    view().getTeam(1).getCastle()->getHitPureDamage({100000, nullptr}, false, false);
    wait(1);
    EXPECT_EQ(view().getGameStats().getEndGameState(), cGameView::WON);
    EXPECT_FALSE(cDataBase::getTable(db_pvp)->getBool("is_quit_pvp"));
}
