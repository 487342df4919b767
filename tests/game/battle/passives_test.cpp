// Talents, each taught to one unit. Before the first wave nobody moves.
#include "game/battle/attacks/attack_info.h"
#include "game/battle/attacks/bounce_effect.h"
#include "game/battle/behaviours/behavior_attack.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/castle.h"
#include "game/battle/skills/area_casts.h"
#include "game/battle/skills/friend_casts.h"
#include "game/battle/skills/fury.h"
#include "game/battle/skills/hero_skill_duration.h"
#include "game/battle/skills/hit_talents.h"
#include "game/battle/skills/low_health.h"
#include "game/battle/skills/near_talents.h"
#include "game/battle/skills/shield.h"
#include "game/battle/skills/strike_talents.h"
#include "game/battle/skills/wave_casts.h"
#include "game/rules/army/talent_obj.h"
#include "tests/game/battle/battle_run.h"

class Passives : public BattleRun {
protected:
    template <class T>
    T* teach(cHero* unit, const std::string& attrs, const std::string& more = "") {
        auto& text = *_texts.emplace_back(std::make_unique<ulo::Json>());
        text.LoadData("{\"" + std::string(T::COMPONENT_NAME) + "\": {\"attrs\": {" + attrs + "}" + more +
                      "}}");
        cTalentObj& talent = *_talents.emplace_back(std::make_unique<cTalentObj>());
        talent.load(text.at(0));
        T* skill = unit->obtain<T>();
        skill->loadTalent(1, talent);
        return skill;
    }
    static cHero* unit(const char* army, int team, Vec2 at, int health = 100) {
        cHero* placed = place(army, team, at);
        placed->setMaxHealth(health, 0);
        placed->setArmorBase(0, 0);
        return placed;
    }
    static int lostTo(cHero* struck, const cAttackInfo& hit) {
        float before = struck->getHealth();
        struck->getHit(hit, false);
        return int(before - struck->getHealth());
    }
    static void pass(cHero* hero, float seconds) {  // for this one's skills alone
        for (int tick = 0; tick < int(seconds * 10 + 0.5f); ++tick) hero->update(0.1f);
    }

private:
    std::vector<std::unique_ptr<ulo::Json>> _texts;
    std::vector<std::unique_ptr<cTalentObj>> _talents;
};

// --- Shields and healing

TEST_F(Passives, AShieldTakesDamageUntilItBreaks) {
    cHero* cat = unit("Knight", 0, {200, 150});
    auto* shield = cat->obtain<cHeroSkillShield>();
    for (auto [damage, lost, left] : {std::tuple{30, 0, 20}, {50, 0, 0}, {70, 20, 0}}) {
        shield->setShield(50);
        EXPECT_EQ(lostTo(cat, {damage, nullptr}), lost) << damage;
        EXPECT_EQ(shield->getShield(), left) << damage;
    }
    wait(1);
    EXPECT_FALSE(shield->getIsActive()) << "the bubble has burst";
}

TEST_F(Passives, AMagicPoolTakesDamageAndFillsUpAgain) {
    cHero* cat = place("Sorcerer", 0, {200, 150});
    EXPECT_EQ(lostTo(cat, {5, nullptr}), 0);
    cat->setMaxHealth(100, 20);
    cat->setArmorBase(0, 0);
    EXPECT_EQ(lostTo(cat, {30, nullptr}), 10) << "the pool takes the first 20";
    EXPECT_EQ(lostTo(cat, {5, nullptr}), 5);
    for (int second = 0; second < 4; ++second) cat->onUpdate(1);
    EXPECT_EQ(lostTo(cat, {5, nullptr}), 0) << "after four seconds it protects again";
}

TEST_F(Passives, ASorcererShieldsTheWeakestWhoHasNone) {
    cHero* sorcerer = unit("Sorcerer", 0, {100, 150});
    cHero* first = unit("Knight", 0, {200, 100});
    cHero* second = unit("Knight", 0, {200, 200});
    auto* talent = teach<cHeroSkillBuffShield>(sorcerer, R"("count_down": "5", "damage_percent": "200")");
    for (cHero* wounded : {first, second}) wounded->setHealth(30);
    auto shieldOf = [](cHero* cat) {
        auto* shield = cat->getSkill<cHeroSkillShield>();
        return shield ? shield->getShield() : 0;
    };
    pass(sorcerer, 5.5f);
    EXPECT_TRUE(first->isSubState(cHero::SUB_MAGIC_SHIELD)) << "no other sorcerer chooses it now";
    wait(2);
    EXPECT_EQ(shieldOf(first), 2 * sorcerer->getDamage());
    EXPECT_EQ(shieldOf(second), 0);
    EXPECT_FALSE(first->isSubState(cHero::SUB_MAGIC_SHIELD));
    EXPECT_FALSE(talent->isActive()) << "it counts again";

    pass(sorcerer, 5.5f);
    EXPECT_TRUE(second->isSubState(cHero::SUB_MAGIC_SHIELD));
    sorcerer->playDie();
    EXPECT_FALSE(second->isSubState(cHero::SUB_MAGIC_SHIELD)) << "somebody else may help";
}

TEST_F(Passives, AClericHealsTheNearestWounded) {
    cHero* healer = unit("Healer", 0, {100, 150});
    cHero* cat = unit("Knight", 0, {200, 150}, 200);
    auto* talent = teach<cSkillHealInstant>(healer, R"("count_down": "5", "healing_percent": "25")");
    pass(healer, 6);
    EXPECT_TRUE(talent->isActive()) << "nobody needs it yet";
    cat->setHealth(100);
    pass(healer, 0.1f);
    wait(2);
    EXPECT_EQ(cat->getHealth(), 150);
    EXPECT_FALSE(talent->isActive());
}

TEST_F(Passives, SomeRecoverWhenTheirHealthIsLow) {
    cHero* cat = unit("Knight", 0, {200, 150});
    auto* talent = teach<cSkillRecoverLowHealth>(cat, R"("time_count_down": "20", "per_hp_to_recover": "35",
                                              "hp_recover_secs": "10", "time_effect": "3")");
    auto recover = [&] {
        pass(cat, 0.1f);
        wait(2);  // for its gesture
        pass(cat, 5);
    };
    cat->setHealth(35);
    recover();
    EXPECT_EQ(cat->getHealth(), 35);
    cat->setHealth(34);
    cat->setPriorityState(STATE_SKILL);
    pass(cat, 0.1f);
    EXPECT_TRUE(talent->isActive()) << "it does something else";
    cat->getStateMachine()->removePriorityState(true);
    recover();
    EXPECT_GE(cat->getHealth(), 54);
    EXPECT_LE(cat->getHealth(), 64);
    EXPECT_FALSE(talent->isActive());
}

// --- Rage and fury

TEST_F(Passives, RageComesOnceAndKeepsItsTarget) {
    cHero* skeleton = unit("SkeletonWarrior", 1, {300, 150});
    cHero* cat = unit("Knight", 0, {260, 150});
    float pause = skeleton->getAttackSpeed(), speed = skeleton->getSpeed();
    int critical = skeleton->getCriticalPercent();
    teach<cSkillRage>(skeleton, R"("health_to_rage": "30", "atk_speed_increase": "50", "speed_increase": "20",
                                   "crit_percent": "15")");
    skeleton->setStateBehavior<cBehaviorAttack>(STATE_ATTACK)->setHeroTarget(cat);
    lostTo(skeleton, {69, cat});
    EXPECT_FALSE(skeleton->isSubState(cHero::SUB_RAGE));
    lostTo(skeleton, {1, cat});
    lostTo(skeleton, {2, cat});
    EXPECT_TRUE(skeleton->isSubState(cHero::SUB_RAGE));
    EXPECT_EQ(skeleton->getCurStateName(), STATE_SKILL);
    EXPECT_LT(skeleton->getAttackSpeed(), pause);
    EXPECT_FLOAT_EQ(skeleton->getSpeed(), 1.2f * speed);
    EXPECT_EQ(skeleton->getCriticalPercent(), critical + 15);
    wait(3);
    auto* strike = dynamic_cast<cBehaviorAttack*>(skeleton->getCurState());
    ASSERT_TRUE(strike);
    EXPECT_EQ(strike->getHeroTarget(), cat);
    skeleton->reset();
    EXPECT_FALSE(skeleton->isSubState(cHero::SUB_RAGE));
}

TEST_F(Passives, FuryBuildsUpOnOneEnemyAndHurtsTheOthers) {
    cHero* cat = unit("IronFist", 0, {200, 150});
    cHero* target = unit("Zombie", 1, {240, 150}, 10000);
    cHero* near = unit("Zombie", 1, {280, 150}, 10000);
    cHero* far = unit("Zombie", 1, {500, 150}, 10000);
    auto* fury = teach<cSkillFury>(cat, R"("num_to_cb1": "2", "num_to_cb2": "4", "atk_spd_increase": "5",
        "attribute_radius_w": "70", "attribute_radius_h": "50", "damage_aoe_percent": "50")");
    std::string combos;
    for (int strike = 0; strike < 5; ++strike) {
        fury->setHeroTarget(target);
        combos += fury->isCombo1() ? '1' : fury->isCombo2() ? '2' : '-';
    }
    EXPECT_EQ(combos, "--112");
    EXPECT_EQ(fury->getAtkSpdPercent(), 25);

    fury->makeDamage(target->getCenterPos());
    EXPECT_TRUE(target->isFullHealth()) << "it has had its blow";
    EXPECT_EQ(near->getHealth(), float(10000 - cat->getDamage() / 2));
    EXPECT_TRUE(far->isFullHealth());
    fury->setHeroTarget(near);
    EXPECT_EQ(fury->getAtkSpdPercent(), 5);
}

// --- Strikes

TEST_F(Passives, StrikesAreBetterWhenTheirTalentIsReady) {
    cHero* cat = unit("Swordsman", 0, {200, 150});
    cHero* enemy = unit("Zombie", 1, {240, 150});
    cStrike strike;
    for (auto [ratio, bonus] : {std::pair{"100", 80}, {"0", 0}}) {
        auto* crit = teach<cSkillCrit>(
            cat, std::string(R"("count_down": "3", "damage_percent": "80", "ratio": ")") + ratio + '"',
            R"(, "bounce_force": 7)");
        EXPECT_EQ(crit->active(), 0) << "still counting";
        pass(cat, 3.2f);
        crit->hit(enemy, strike);
        EXPECT_EQ(strike.bonus, bonus);
        EXPECT_EQ(strike.bounceForce, 7);
        EXPECT_EQ(crit->isActive(), bonus == 0) << "who fails may try again";
    }
    auto* stun = teach<cSkillStun>(cat, R"("count_down": "3", "damage_percent": "30", "stun_time": "2")");
    pass(cat, 3.2f);
    stun->hit(view().getTeam(0).getCastle(), strike);
    EXPECT_TRUE(stun->isActive()) << "a castle can't be stunned";
    stun->hit(enemy, strike);
    EXPECT_EQ(strike.bonus, 30);
    EXPECT_TRUE(enemy->isSubState(cHero::SUB_STUNNED));
}

TEST_F(Passives, ShotsBounceOrAreDoubledByChance) {
    cHero* cat = unit("Archer", 0, {200, 150});
    auto rolls = [](int percent) {  // the next roll
        for (int seed = 0;; ++seed) {
            Random::setSeed(seed);
            if (Random::percent() == percent) return Random::setSeed(seed);
        }
    };
    auto* bounce = teach<cSkillBounce>(cat, R"("ratio": "25", "num_target": "2")");
    rolls(24);
    auto effect = bounce->getBounceEffect();
    ASSERT_TRUE(effect);
    EXPECT_TRUE(effect->isBounced(cat)) << "it never comes back";
    rolls(25);
    EXPECT_FALSE(bounce->getBounceEffect());

    auto* twice = teach<cSkillDoubleShot>(cat, R"("ratio": ["10", "20"], "damage_percent": "60")");
    cat->setHeroInfo({"Archer", 0, 3});
    rolls(19);
    EXPECT_EQ(twice->getPercentDamage(), 60) << "the last chance counts for more stars";
    rolls(20);
    EXPECT_EQ(twice->getPercentDamage(), 0);
}

TEST_F(Passives, ABouncingShotHurtsTheNextEnemy) {
    cHero* cat = unit("Archer", 0, {200, 150});
    cHero *enemy = unit("Zombie", 1, {330, 150}, 1000), *next = unit("Zombie", 1, {400, 150}, 1000);
    teach<cSkillBounce>(cat, R"("ratio": "100", "num_target": "2", "radius": "100", "damage_percent": "80")");
    cat->_nextCrit = 0;
    cat->createAttack(enemy, 100);
    wait(3);
    EXPECT_EQ(next->getHealth(), 920);
}

TEST_F(Passives, SomeShootTwice) {
    cHero *cannon = unit("Cannoneer", 0, {200, 150}), *enemy = unit("Zombie", 1, {330, 150}, 1000);
    auto* second =
        teach<cSkillDoubleCanonCast>(cannon, R"("attribute_procchance": "100", "attribute_value": "120")");
    EXPECT_TRUE(second->callAttack(enemy));
    wait(3);
    EXPECT_EQ(enemy->getHealth(), float(1000 - cannon->getDamage() * 120 / 100));
    cannon->destroy();

    cHero* archer = unit("Archer", 0, {200, 150});
    teach<cSkillDoubleShot>(archer, R"("ratio": ["100"], "damage_percent": "60")");
    enemy->setHealth(1000);
    enemy->setSubState(cHero::SUB_FROZEN, true);
    view().skipWave();
    wait(1.2);
    EXPECT_EQ(enemy->getHealth(), float(1000 - archer->getDamage() - archer->getDamage() * 60 / 100))
        << "the second arrow";
}

TEST_F(Passives, AShockWaveHurtsWhoStandsOnTheGround) {
    cHero* cat = unit("Swordsman", 0, {200, 150});
    cHero* near = unit("Zombie", 1, {420, 150});
    cHero* above = unit("Zombie", 1, {400, 150});
    cHero* far = unit("Zombie", 1, {470, 150});
    above->setSubState(cHero::SUB_FLYING, true);
    teach<cSkillShockWave>(
        cat, R"("attribute_radius_w": "50", "attribute_radius_h": "30", "damage_percent": "50")")
        ->playSkill({400, 150});
    EXPECT_EQ(near->getHealth(), float(100 - cat->getDamage() / 2));
    EXPECT_TRUE(above->isFullHealth());
    EXPECT_TRUE(far->isFullHealth());
}

// --- Hits and deaths

TEST_F(Passives, SomeTakeLessAndSomeFindTheGapsInArmour) {
    cHero *archer = unit("Archer", 0, {200, 150}), *zombie = unit("Zombie", 1, {240, 150});
    archer->setArmorBase(100, 0);
    teach<cTalentBlockDamage>(archer, R"("percent": "20")");
    EXPECT_EQ(lostTo(archer, {100, zombie}), 40);
    teach<cTalentIgnoreArmor>(zombie, R"("percent": "100")");
    EXPECT_EQ(lostTo(archer, {50, zombie}), 40);
}

TEST_F(Passives, SomeKillTheWeakAtOnceButNoCastle) {
    for (bool isReaper : {true, false}) {
        cHero* cat = unit("Axe", 0, {200, 150});
        isReaper ? (void)teach<cSkillInstaneKill>(cat, R"("percent_hp": "20")")
                 : (void)teach<cHeroSkillOneShot>(cat, R"("percent_hp": "20")");
        for (auto [health, left] : {std::pair{20, 0}, {22, 20}}) {
            cHero* enemy = unit("Zombie", 1, {240, 150});
            enemy->setHealth(float(health));
            enemy->getHit({2, cat}, false);
            EXPECT_EQ(enemy->getHealth(), left) << isReaper << " at " << health;
        }
        cHero* castle = unit("Zombie", 1, {240, 150});
        castle->setSubState(cHero::SUB_HEART, true);
        castle->setHealth(10);
        castle->getHit({2, cat}, false);
        EXPECT_EQ(castle->getHealth(), 8);
        castle->setSubState(cHero::SUB_HEART, false);
    }
}

TEST_F(Passives, HitsAndKillsMakeAUnitStronger) {
    cHero* cat = unit("Samurai", 0, {200, 150}, 1000);
    cHero* enemy = unit("Zombie", 1, {240, 150});
    int damage = cat->getDamage();
    float pause = cat->getAttackSpeed(), enemyPause = enemy->getAttackSpeed();
    teach<cTalentIncreaseSpeedWhenHit>(cat, R"("speed_attack": "20")");
    teach<cTalentReduceSpeedWhenGetHit>(cat, R"("speed_attack": "20")");
    teach<cHeroSkillStackDamage>(cat, R"("damage": "3")");
    teach<cTalentRecoverHealthLastHit>(cat, R"("health": "40")");
    cat->setHealth(500);
    enemy->getHit({10, cat}, false);
    EXPECT_LT(cat->getAttackSpeed(), pause);
    EXPECT_GT(enemy->getAttackSpeed(), enemyPause);
    EXPECT_EQ(cat->getDamage(), damage);
    enemy->getHit({100, cat}, false);
    EXPECT_EQ(cat->getDamage(), damage + 3);
    EXPECT_EQ(cat->getHealth(), 540);

    cHero* giant = unit("GiantZombie", 1, {240, 150}, 10000);
    float giantPause = giant->getAttackSpeed();
    for (int hit = 0; hit < 100; ++hit) giant->getHit({2, cat}, false);
    EXPECT_NEAR(giant->getAttackSpeed(), 2 * giantPause, 0.1f) << "nobody is tired out completely";
}

TEST_F(Passives, TheLastOrderOfASwordsmanReachesFriendsNearby) {
    cHero* cat = unit("Swordsman", 0, {200, 150});
    cHero* near = unit("Knight", 0, {250, 150});
    cHero* far = unit("Knight", 0, {500, 150});
    int damage = near->getDamage();
    teach<cHeroSkillDieBuffDamage>(cat, R"("radius": "100", "attribute_duration": "4.7",
                                           "attribute_bonusdamage": "8")");
    cat->getHit({1000, nullptr}, false);
    EXPECT_EQ(near->getDamage(), damage + 8);
    EXPECT_EQ(far->getDamage(), damage);
    EXPECT_EQ(near->getSkill<cHeroSkillDuration>(STATUS_BUFF_DAMAGE)->getTimeLeft(), 4);
}

TEST_F(Passives, PriestsHealAndWeakenAllAroundThem) {
    cHero* priest = unit("Healer", 0, {200, 150});
    cHero* friendly = unit("Knight", 0, {250, 150});
    cHero* enemy = unit("Zombie", 1, {150, 150});
    cHero* far = unit("Zombie", 1, {400, 150});
    teach<cHeroSkillHPRegen>(priest, R"("radius": "100", "health": "10")");
    teach<cHeroSkillDecreaseArmor>(priest, R"("radius": "100", "armor": "6")");
    for (cHero* target : {enemy, far}) target->setArmorBase(20, 0);
    friendly->setHealth(50);
    pass(priest, 2);
    EXPECT_NEAR(friendly->getHealth(), 70, 0.1f);
    EXPECT_EQ(enemy->getArmor(), 14);
    EXPECT_EQ(far->getArmor(), 20);
    pass(enemy, 1.1f);
    EXPECT_EQ(enemy->getArmor(), 20) << "away from the priest it has all of it again";
}
