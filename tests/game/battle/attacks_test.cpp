#include "game/battle/attacks/attack.h"

#include "game/battle/attacks/attack_marks.h"
#include "game/battle/field/castle.h"
#include "tests/game/battle/battle_run.h"

class Attacks : public BattleRun {
protected:
    Attacks() { view().getHeroFactory().setIsEnable(false); }  // everybody stands still

    static cHero* target(Vec2 at, const std::string& army = "Zombie") {
        cHero* unit = place(army, 1, at);
        unit->setArmorBase(0, 0);
        unit->setMaxHealth(1000, 0);
        return unit;
    }
    static int lost(const cHero* unit) { return unit->getMaxHealth() - int(unit->getHealth()); }
    static cAttack* shoot(const std::string& army, cHero* at) {
        cHero* cat = place(army, 0, {200, 150});
        cat->_nextCrit = 0;
        return cat->createAttack(at, 100);
    }
};

TEST_F(Attacks, HurtLessFartherFromTheTarget) {
    cHero* struck = target({400, 150});
    cHero* near = target({400, 150});
    cHero* far = target({500, 150});
    cHero* flying = target({400, 150}, "Bat");
    for (auto [army, inTheAir] : {std::pair{"Swordsman", 0}, {"Archer", 30}}) {
        for (cHero* unit : {struck, near, far, flying}) unit->setHealth(1000);
        auto* attack = make<cAttack>();
        attack->setAttackInfo({100, place(army, 0, {100, 150})});
        attack->setTarget(struck);
        attack->setRadiusAOE("100,100");
        attack->setPosition(struck->getCenterPos());
        auto* stone = make<cBrokenStone>();
        stone->damageAoePercent = 30;
        attack->addComponent(stone);
        attack->attack();
        EXPECT_EQ(lost(struck), 100);
        EXPECT_EQ(lost(near), 30);
        EXPECT_EQ(lost(far), 15);
        EXPECT_EQ(lost(flying) > 0, inTheAir > 0) << army;
    }
}

TEST_F(Attacks, ReachTheirTargetInTheirOwnWay) {
    struct Case {
        const char* army;
        int damage;
    };
    cHero* bystander = target({330, 50});
    for (auto [army, damage] : {Case{"Swordsman", 100},
                                {"Archer", 100},
                                {"Sniper", 100},
                                {"Mage", 100},
                                {"Cannoneer", 100},
                                {"Boomerang", 200}}) {
        cHero* zombie = target({330, 150});
        Weak<cAttack> attack = shoot(army, zombie);
        ASSERT_TRUE(attack) << army;
        wait(4);
        EXPECT_EQ(lost(zombie), damage) << army;
        EXPECT_EQ(lost(bystander), 0) << army;
        EXPECT_FALSE(attack) << army << ": it is over";
        zombie->destroy();
    }
}

TEST_F(Attacks, AreCriticalNowAndThen) {
    cHero *cat = place("Assassin", 0, {200, 150}), *zombie = target({330, 150});
    ASSERT_GT(cat->getCriticalPercent(), 0);
    int critical = 0;
    for (int strike = 0; strike < 1000; ++strike)
        critical += cat->createAttack(zombie, 100)->attackInfo.damage == 200;
    EXPECT_NEAR(critical, 10 * cat->getCriticalPercent(), 70) << "of 1000 strikes";
}

TEST_F(Attacks, LookAsTheWeaponDoesAtItsLevel) {
    cHero* zombie = target({330, 150});
    for (const char* army : {"Archer", "Boomerang", "CatRock"}) {
        cHero* cat = view().getHeroFactory().addHeroTeam({army, 0, 3});
        Node* shot = cat->createAttack(zombie, 100)->children()[0]->child("root");
        EXPECT_NE(shot->picture().find("/lv3/"), std::string::npos) << army;
        EXPECT_GT(shot->size().width, 0) << army;
    }
}

TEST_F(Attacks, MissWhoHasLeft) {
    cHero* zombie = target({400, 150});
    Weak<cAttack> arrow = shoot("Archer", zombie);
    zombie->setPosHero({400, 20});
    wait(3);
    EXPECT_EQ(lost(zombie), 0);
    EXPECT_FALSE(arrow);
}

TEST_F(Attacks, ReachACastleFromBeyondTheEdgeOfTheScreen) {
    cHero* castle = view().getTeam(0).getCastle();
    place("Ninja", 1, {5, 150})->createAttack(castle, 100);
    wait(2);
    EXPECT_FALSE(castle->isFullHealth());
}

TEST_F(Attacks, RestWithTheBattle) {
    cHero* zombie = target({400, 150});
    shoot("Cannoneer", zombie);
    view().setPause(true);
    wait(2);
    EXPECT_EQ(lost(zombie), 0);
    view().setPause(false);
    wait(2);
    EXPECT_EQ(lost(zombie), 100);
}
