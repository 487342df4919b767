#include "game/battle/hand/enemy_reward.h"
#include "game/battle/units/attack_info.h"
#include "game/battle/view/list_marker_point.h"
#include "game/profile/user_profiler.h"
#include "tests/game/battle/battle_run.h"

class Deaths : public BattleRun {
protected:
    static std::vector<cHero*> standing(int team) {
        std::vector<cHero*> units;
        for (cHero* unit : view().getTeam(team).getListHero())
            if (!unit->isDestroy()) units.push_back(unit);
        return units;
    }
    static int gold() { return cSingleton<cUserProfiler>::GetInstance()->getCurGold(); }
};

TEST_F(Deaths, LeaveTheirSuccessorsAndTheirPlaceOnce) {
    cHero* balloon = place("ZombieBalloon", 1, {400, 150});
    balloon->getHit({100000, nullptr}, false);
    EXPECT_EQ(balloon->getHealth(), 0);
    balloon->setDie();
    balloon->setDie();
    ASSERT_EQ(standing(1).size(), 1u);
    EXPECT_EQ(standing(1)[0]->getHeroID(), "Zombie");
    EXPECT_EQ(standing(1)[0]->position(), Vec2(400, 150));

    cHero* cat = place("Swordsman", 0, {100, 150});
    cMarkerPoint held = cat->getMarkerPoint();
    ASSERT_TRUE(held.isUsing);
    cat->destroy();
    EXPECT_FALSE(view().getListMarkerPoint().getMarker(held.type, held.idx)->isUsing);
}

TEST_F(Deaths, OfAGoldZombiePayAllItsCoins) {
    int before = gold();
    place("ZombieGold", 1, {400, 150})->destroy();
    int dropped = cSingleton<cEnemyReward>::GetInstance()->getTrackReward("money:gold");
    EXPECT_GE(dropped, 100);
    wait(7);
    EXPECT_EQ(gold(), before + dropped);
}

TEST_F(Deaths, OfABossWinTheStageAndGiveItsGiftEvenAsTheBattleGoes) {
    place("Necromancer_2", 1, {400, 150})->destroy();
    EXPECT_TRUE(view().isEndGame());
    EXPECT_FALSE(cSingleton<cEnemyReward>::GetInstance()->_giftEndGame.empty());
}
