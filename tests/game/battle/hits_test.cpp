#include "game/battle/hand/power_up.h"
#include "game/battle/skills/support_statuses.h"
#include "game/battle/units/attack.h"
#include "game/battle/units/attack_marks.h"
#include "game/battle/units/chain_hit.h"
#include "game/battle/view/tracking_data.h"
#include "tests/game/battle/battle_run.h"

class Hits : public BattleRun {
protected:
    static float lostTo(cHero* unit, const cAttackInfo& hit) {
        float before = unit->getHealth();
        unit->getHit(hit, false);
        return before - unit->getHealth();
    }
    static void give(cHero* unit, const char* status, int value) {
        auto* skill = cHeroSkillDuration::create(status);
        unit->addComponent(skill);
        skill->setTime(10);
        skill->setValue(value);
    }

    cHero* cat = place("Swordsman", 0, {200, 150});
    cHero* zombie = place("Zombie", 1, {300, 150});
};

TEST_F(Hits, AreWeakenedByArmorAndStrengthenedByItsLack) {
    for (auto [armor, reduced, lost] : {std::tuple{0, 0, 60}, {100, 0, 30}, {100, 200, 90}}) {
        zombie->setArmorBase(armor, 0);
        zombie->setArmorReduce(reduced);
        EXPECT_EQ(lostTo(zombie, {60, cat}), lost) << armor << " less " << reduced;
    }
    zombie->setArmorReduce(0);
    EXPECT_EQ(lostTo(zombie, {60, cat, true}), 60) << "pierced";
    EXPECT_EQ(lostTo(zombie, {1, cat}), 0);
    EXPECT_EQ(cSingleton<cTrackingData>::GetInstance()->getDamageTrack("Swordsman"), 60 + 30 + 90 + 60);
}

TEST_F(Hits, DontReachWhoIsAwayOrSheltered) {
    for (int state : {cHero::SUB_UNTOUCHABLE, cHero::SUB_VANISHED, cHero::SUB_JUMPING, cHero::SUB_UNDERGROUND,
                      cHero::SUB_HIDDEN}) {
        zombie->setSubState(state, true);
        EXPECT_EQ(lostTo(zombie, {60, cat}), 0) << state;
        zombie->setSubState(state, false);
    }
    zombie->addSkillImportal();
    EXPECT_EQ(lostTo(zombie, {60, cat}), 0);

    auto* shot = make<cAttack>();
    shot->attackInfo = {60, cat};
    auto* mark = make<cOneShotInfo>();
    mark->percentOneShot = 100;
    shot->addComponent(mark);
    zombie->getHit(shot);
    EXPECT_TRUE(zombie->isFullHealth()) << "nor does a shot that kills";
    zombie->getSkill(STATUS_IMPORTAL)->reset();
    zombie->getHit(shot);
    EXPECT_EQ(zombie->getHealth(), 0);
}

TEST_F(Hits, GrowWithBoostsOfTheirSideAndWithStatuses) {
    int damage = cat->getDamage(), bites = zombie->getDamage();
    float pause = cat->getAttackSpeed();
    auto* boosts = cSingleton<cPowerUp>::GetInstance();
    boosts->atkDamage = 1.5f;
    EXPECT_EQ(cat->getDamage(), int(1.5f * float(damage)));
    EXPECT_EQ(zombie->getDamage(), bites);
    boosts->atkDamageAll = 2;
    EXPECT_EQ(zombie->getDamage(), 2 * bites);
    boosts->reset();

    give(cat, STATUS_BUFF_DAMAGE, 7);
    EXPECT_EQ(cat->getDamage(), damage + 7);
    cat->setPercentSlowAtkSpd(50);
    EXPECT_FLOAT_EQ(cat->getAttackSpeed(), 1.5f * pause);
    cat->obtain<cHeroBuffAtkSpd>()->setAtkSpeedBuff(-1000);
    EXPECT_LT(cat->getAttackSpeed(), 1000) << "it still strikes some day";
}

TEST_F(Hits, JumpFromEnemyToEnemy) {
    view().getHeroFactory().setIsEnable(false);  // nobody moves
    cHero* near = place("Zombie", 1, {380, 150});
    cHero* last = place("Zombie", 1, {460, 150});
    cHero* beyond = place("Zombie", 1, {540, 150});
    auto* chain = make<cChainHit>();
    chain->setChainInfo(20, 2, 100);
    chain->setHeroAttack(cat);
    chain->setHeroLink(zombie);
    view().addGameObject(chain);
    Weak<cChainHit> running = chain;
    wait(1);
    EXPECT_TRUE(zombie->isFullHealth()) << "it never comes back";
    EXPECT_FALSE(near->isFullHealth());
    EXPECT_FALSE(last->isFullHealth());
    EXPECT_TRUE(beyond->isFullHealth());
    EXPECT_FALSE(running);
}
