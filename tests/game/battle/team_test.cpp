#include "game/battle/field/team.h"

#include "game/battle/units/hero.h"
#include "tests/engine/stage.h"

class Team : public Stage {
protected:
    Team() { team.setLayerGame(scene()); }

    cHero* join(float x) {
        auto* hero = make<cHero>();
        hero->setPosHero({x, 100});
        team.addHero(hero);
        return hero;
    }

    cTeam team{0};
};

TEST_F(Team, IsLedByTheFarthestWhoCanBeAttacked) {
    cHero* first = join(300);
    join(300);
    cHero* hidden = join(500);
    hidden->setSubState(cHero::SUB_HIDDEN, true);
    team.onUpdateTarget();
    EXPECT_EQ(team.getHeroFront(), first);
    hidden->setSubState(cHero::SUB_HIDDEN, false);
    team.onUpdateTarget();
    EXPECT_EQ(team.getHeroFront(), hidden);
}

TEST_F(Team, LetsTheFallenGoAfterAWhile) {
    join(100);
    Weak<cHero> fallen = join(200);
    ticks(1);
    fallen->setDestroy(true);
    team.onUpdate(1);
    EXPECT_EQ(team.getNumAlive(), 1);
    EXPECT_EQ(team.getListHero().size(), 1u);
    ASSERT_TRUE(fallen) << "its attacks still fly";
    EXPECT_FALSE(fallen->isRunning());
    for (int second = 0; second < 10; ++second) team.onUpdate(1);
    ticks(1);
    EXPECT_FALSE(fallen);
}
