#include "game/battle/attacks/attack_info.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/field/list_marker_point.h"
#include "game/battle/result/enemy_reward.h"
#include "game/battle/result/game_stats.h"
#include "game/core/data_base.h"
#include "game/rules/player/user_profiler.h"
#include "tests/game/battle/battle_run.h"

class Deaths : public BattleRun {
protected:
    static std::vector<cHero*> standing(int team) {
        std::vector<cHero*> units;
        for (cHero* unit : view().getTeam(team).getListHero())
            if (!unit->isDestroy()) units.push_back(unit);
        return units;
    }
    static int gold() { return player().getCurGold(); }
};

TEST_F(Deaths, BringSuccessorsOnce) {
    cHero* balloon = place("ZombieBalloon", 1, {400, 150});
    balloon->setDie();
    balloon->setDie();
    ASSERT_EQ(standing(1).size(), 1u);
    EXPECT_EQ(standing(1)[0]->getHeroID(), "Zombie");
    EXPECT_EQ(standing(1)[0]->position(), (Vec2{400, 150}));
    place("PowderGiant", 1, {500, 150})->setDie();
    EXPECT_EQ(standing(1).size(), 3u) << "two more";
}

TEST_F(Deaths, GiveBackThePlaceInTheFormationAndInTheArmy) {
    cHero* cat = place("Swordsman", 0, {100, 150});
    view().getArmyLimit()->increaseArmy();
    cMarkerPoint held = cat->getMarkerPoint();
    ASSERT_TRUE(held.isUsing);
    cat->getHit({100000, nullptr}, false);
    wait(3);
    EXPECT_TRUE(standing(0).empty());
    EXPECT_FALSE(view().getListMarkerPoint().getMarker(held.type, held.idx)->isUsing);
    EXPECT_EQ(view().getArmyLimit()->getCurArmy(), 0);
}

TEST_F(Deaths, OfAGoldZombiePayAllItsCoins) {
    int before = gold();
    place("ZombieGold", 1, {400, 150})->destroy();
    int dropped = view().getGameStats().getEnemyReward().getTrackReward("money:gold");
    EXPECT_GE(dropped, 100);
    wait(7);
    EXPECT_EQ(gold(), before + dropped);

    place("ZombieGold", 1, {400, 150});
    view().endGame(cGameView::WON, false);
    EXPECT_GE(view().getGameStats().getEnemyReward().getTrackReward("money:gold"), dropped + 100)
        << "also who falls with the battle";
}

TEST_F(Deaths, OfStrongEnemiesArePaidFor) {
    place("Vampire", 1, {400, 150})->destroy();
    EXPECT_FALSE(view().getGameStats().getEnemyReward().getTrackRewards().empty())
        << "a vampire leaves nothing behind";
}

TEST_F(Deaths, OfABossWinTheStageAndGiveItsGiftEvenAsTheBattleGoes) {
    place("ZombieBalloon", 1, {500, 150});
    place("Necromancer_2", 1, {400, 150})->destroy();
    EXPECT_TRUE(view().isEndGame());
    EXPECT_FALSE(view().getGameStats()._settlement.gifts.empty());
    EXPECT_TRUE(cDataBase::getTable(db_stage_gift)->getBool("stage_receive_0")) << "the next one is another";
    wait(4);
    EXPECT_TRUE(standing(1).empty()) << "the balloon's zombie would come among those who celebrate";
}
