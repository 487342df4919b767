#include "game/battle/attacks/attack.h"
#include "game/battle/attacks/attack_marks.h"
#include "game/battle/attacks/chain_hit.h"
#include "game/battle/skills/support_statuses.h"
#include "game/battle/units/tracking_data.h"
#include "game/core/data_base.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/boosts/power_up.h"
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

    zombie->setArmorBase(0, 100);
    cAttackInfo spell(60, cat);
    spell.isMagic = true;
    EXPECT_EQ(lostTo(zombie, spell), 30);
}

TEST_F(Hits, MissTheNimbleNowAndThen) {
    cHero* ninja = place("Ninja", 0, {200, 150});
    ninja->setMaxHealth(100'000, 0);
    ASSERT_GT(ninja->getStats().missRatio, 0);
    int missed = 0;
    for (int hit = 0; hit < 1000; ++hit) missed += lostTo(ninja, {50, zombie}) == 0;
    EXPECT_NEAR(missed, 10 * ninja->getStats().missRatio, 50) << "of 1000 hits";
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
    cPowerUp& boosts = view().getPowerUp();
    boosts.atkDamage = 1.5f;
    EXPECT_EQ(cat->getDamage(), int(1.5f * float(damage)));
    EXPECT_EQ(zombie->getDamage(), bites);
    boosts.atkDamageAll = 2;
    EXPECT_EQ(zombie->getDamage(), 2 * bites);
    boosts.reset();

    give(cat, STATUS_BUFF_DAMAGE, 7);
    EXPECT_EQ(cat->getDamage(), damage + 7);
    cat->setPercentSlowAtkSpd(50);
    EXPECT_FLOAT_EQ(cat->getAttackSpeed(), 1.5f * pause);
    cat->obtain<cHeroBuffAtkSpd>()->setAtkSpeedBuff(-1000);
    EXPECT_LT(cat->getAttackSpeed(), 1000) << "it still strikes some day";
}

static void wearGem(cDataSet& gems, const std::string& gem, const std::string& army = "Knight") {
    gems.updateString("gemV2_" + army + "_0", gem, false);
}

TEST_F(Hits, AndAllElseGrowWithTheGemsOfAUnit) {
    struct Case {
        const char *gem, *what;
        float (*strength)(cHero& unit);
    };
    auto healthAfterAHit = [](cHero& unit) {
        unit.setHealth(1);
        place("GiantZombie", 1, {300, 150})->getHit({100, &unit}, false);
        return unit.getHealth();
    };
    for (auto [gem, what, strength] :
         {Case{"ruby_5", "damage", [](auto& unit) { return float(unit.getDamage()); }},
          {"garnet_5", "health", [](auto& unit) { return float(unit.getMaxHealth()); }},
          {"sapphire_5", "armour", [](auto& unit) { return float(unit.getArmor()); }},
          {"emerald_5", "pace", [](auto& unit) { return unit.getSpeed(); }},
          {"opal_5", "dodging", [](auto& unit) { return float(unit.getStats().missRatio); }},
          {"rose_5", "life steal", healthAfterAHit},
          {"amber_5", "attack speed", [](auto& unit) { return 1 / unit.getAttackSpeed(); }},
          {"topaz_5", "range", [](auto& unit) { return unit.getRangeToAttack(); }},
          {"amethyst_5", "critical strikes", [](auto& unit) { return float(unit.getCriticalPercent()); }}}) {
        float plain = strength(*place("Axe", 0, {200, 150}));
        wearGem(*cDataBase::getTable(db_user_gem), gem, "Axe");
        EXPECT_GT(strength(*place("Axe", 0, {200, 150})), plain) << gem << " gives no " << what;
        wearGem(*cDataBase::getTable(db_user_gem), "", "Axe");
    }
}

TEST_F(Hits, SetOffTheGemsOfTheirAttackerByChance) {
    view().getHeroFactory().setIsEnable(false);  // nobody moves
    cHero* near = place("GiantZombie", 1, {340, 150});
    for (auto [gem, status] : {std::pair{"citrine_1", "SkillGetStun"},
                               {"peridot_1", "skill_get_poison"},
                               {"aquamarine_1", "skill_get_slow"},
                               {"carnelian_1", "skill_get_armor_reduce"},
                               {"fluorite_1", STATUS_REDUCE_HEALING},
                               {"zircon_1", ""}}) {  // its lightning jumps on
        wearGem(*cDataBase::getTable(db_user_gem), gem);
        cHero* knight = place("Knight", 0, {200, 150});
        cHero* struck = place("GiantZombie", 1, {300, 150});
        struck->setMaxHealth(1000000, 0);
        int struckBy = 0;
        for (int hit = 0; hit < 500; ++hit) {
            struck->getHit({50, knight}, false);
            if (auto* skill = struck->getSkill(status); skill && skill->isActive()) {
                ++struckBy;
                skill->reset();
            }
        }
        EXPECT_EQ(struckBy > 0, *status != 0) << gem;
        EXPECT_LT(struckBy, 100) << gem;
    }
    EXPECT_TRUE(near->isFullHealth());
    wait(1);
    EXPECT_FALSE(near->isFullHealth());
}

TEST_F(Hits, OfAnOpponentAreStrongerByTheirOwnGearOnly) {
    int plain = place("Knight", 0, {200, 150})->getDamage();
    wearGem(*cDataBase::getTable(db_user_gem), "ruby_5");
    cDataBase::getTable(db_army)->setInt("Knight_equip_0", 5);
    EXPECT_GT(place("Knight", 0, {200, 150})->getDamage(), plain);
    EXPECT_EQ(place("Knight", 1, {300, 150})->getDamage(), plain);
    auto& gems = cSingleton<cPvPData>::GetInstance()->gemSet;
    gems = std::make_unique<cDataSet>("opponent");
    wearGem(*gems, "ruby_5");
    EXPECT_GT(place("Knight", 1, {300, 150})->getDamage(), plain);
}

TEST_F(Hits, OfAnOpponentComeFasterByTheirOwnEvolutionOnly) {
    auto pause = [](int team) { return place("Archer", team, {200, 150})->getAttackSpeed(); };
    float plain = pause(1);
    cDataBase::getTable(db_army)->setInt("evovle_Archer", 2);
    EXPECT_LT(pause(0), plain);
    EXPECT_EQ(pause(1), plain);
    auto& army = cSingleton<cPvPData>::GetInstance()->armySet;
    army = std::make_unique<cDataSet>("opponent");
    army->setInt("evovle_Archer", 2);
    float evolved = pause(1);
    EXPECT_LT(evolved, plain);
    army->setInt("Archer_speed_attack", 5);
    EXPECT_LT(pause(1), evolved);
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
    chain->setStunTime(2);
    view().addGameObject(chain);
    Weak<cChainHit> running = chain;
    wait(1);
    EXPECT_TRUE(zombie->isFullHealth()) << "it never comes back";
    EXPECT_FALSE(near->isFullHealth());
    EXPECT_FALSE(last->isFullHealth());
    EXPECT_TRUE(last->isSubState(cHero::SUB_STUNNED));
    EXPECT_TRUE(beyond->isFullHealth());
    EXPECT_FALSE(running);
}
