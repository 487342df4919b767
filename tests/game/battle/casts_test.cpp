#include "game/battle/attacks/attack_info.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/skills/asked_skills.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/army/talents_list.h"
#include "game/ui/figures/character_obj.h"
#include "tests/game/battle/battle_run.h"

// Skills that units use by themselves, each against one who stands close.
class Casts : public BattleRun {
protected:
    Casts() { view().skipWave(); }

    cHero* caster(const std::string& army, const char* skillName, const std::string& look = "") {
        cHeroInfo info(army, 0);
        info.variant = look;
        cHero* unit = view().getHeroFactory().addHeroTeam(info);
        unit->setPosHero({300, 150});
        cHeroSkill* skill = unit->getSkill(skillName);
        if (!skill) {
            skill = cTalentsList::createComponent(skillName);
            skill->setName(skillName);
            unit->addComponent(skill);
        }
        skill->loadTalent(1, unit->getArmyData()->getTalents().at(skillName));
        skill->_countDown.elapsed = skill->_countDown.duration;
        return unit;
    }
    static cHero* giant(Vec2 at) {
        cHero* unit = place("GiantZombie", 1, at);
        unit->setSubState(cHero::SUB_APPEARING, false);
        unit->setMaxHealth(100'000, 0);
        return unit;
    }
};

TEST_F(Casts, HurtWhomTheyReach) {
    struct {
        const char *army, *skill, *look;
        int strikes;  // it is worth more than so many plain ones
    } cases[]{{"Cannoneer", "skill_canon_rain", "", 3},
              {"Knight", "skill_spirit_wave", "", 1},
              {"Samurai", "skill_samurai_combo", "", 3},
              {"Crusader", "skill_boundless_strike", "", 1},
              {"Elementalist", "skill_chaos_meteor", "fire", 1},
              {"Elementalist", "skill_electro_spirit", "lightning", 0},
              {"Sniper", "skill_head_shot", "", 2},
              {"CatRock", "skill_giving_love", "", 1},
              {"Minotaur", "skill_minotaur_stun", "", 0}};
    stopWaves();
    auto& field = view().getLayerGame()->children();
    size_t before = field.size();
    for (auto& expected : cases) {
        SCOPED_TRACE(expected.skill);
        cHero *enemy = giant({360, 150}), *unit = caster(expected.army, expected.skill, expected.look);
        auto* skill = unit->getSkill(expected.skill);
        enemy->setSubState(cHero::SUB_FROZEN, true);  // and silent
        loudspeaker.log.clear();
        for (int tries = 0; tries < 60 && skill->isActive(); ++tries) wait(0.1);
        EXPECT_FALSE(skill->isActive()) << "it has been used";
        EXPECT_EQ(std::ranges::count(loudspeaker.log, '\n'), 1) << "and heard once: " << loudspeaker.log;
        unit->setSubState(cHero::SUB_FROZEN, true);  // its other strikes would hurt, too
        wait(4);
        EXPECT_GT(enemy->getMaxHealth() - enemy->getHealth(), expected.strikes * unit->getDamage());
        unit->destroy();
        enemy->destroy();
    }
    wait(12);
    EXPECT_EQ(field.size(), before) << "nothing of it all stays there";
}

TEST_F(Casts, AnElementalistKnowsOneElement) {
    for (auto [name, isOwn] : {std::pair("skill_chaos_meteor", true),
                               {"skill_deafening_blast", false},
                               {"skill_electro_spirit", false}})
        EXPECT_EQ(caster("Elementalist", name, "fire")->getSkill(name)->isActive(), isOwn) << name;
    EXPECT_FALSE(armies().getArmy("Elementalist")->getRandomVariant().empty()) << "its card draws one";
}

TEST_F(Casts, FireBurnsAndIceSlowsWithEveryShot) {
    stopWaves();
    for (auto [look, skill, status] : {std::tuple("fire", "skill_chaos_meteor", "effect_get_burn"),
                                       {"ice", "skill_deafening_blast", "skill_get_slow"}}) {
        cHero *enemy = giant({360, 150}), *mage = caster("Elementalist", skill, look);
        mage->getSkill(skill)->_countDown.restart();
        auto isMarked = [&, name = status] {
            return enemy->getSkill(name) && enemy->getSkill(name)->isActive();
        };
        EXPECT_TRUE(waitUntil(4, isMarked)) << look;
        enemy->destroy();
        mage->destroy();
    }
}

TEST_F(Casts, ABlastOfIcePushesAndSlowsAllOnItsWay) {
    stopWaves();
    cHero *enemy = place("Zombie", 1, {360, 150}), *behind = place("Zombie", 1, {460, 150});
    for (cHero* unit : {enemy, behind}) unit->setSubState(cHero::SUB_FROZEN, true);
    float speed = behind->getSpeed();
    caster("Elementalist", "skill_deafening_blast", "ice");
    wait(2);
    EXPECT_GT(behind->position().x, 460);
    EXPECT_LT(behind->getSpeed(), speed);
}

TEST_F(Casts, AFuriousComboReachesWhoStandsAround) {
    stopWaves();
    cHero *target = giant({340, 150}), *near = giant({380, 150});
    for (cHero* enemy : {target, near}) enemy->setSubState(cHero::SUB_FROZEN, true);
    caster("IronFist", "skill_fury");
    EXPECT_TRUE(waitUntil(20, [&] { return !near->isFullHealth(); }));
}

TEST_F(Casts, ATauntDrawsAllAround) {
    cHero* friendly = place("Swordsman", 0, {380, 150});
    cHero* enemy = giant({400, 150});
    cHero* taunter = caster("Crusader", "skill_taunt");
    for (int tries = 0; tries < 40 && !taunter->getSkill<cSkillTaunt>()->isInTaunt(); ++tries) wait(0.1);
    EXPECT_TRUE(taunter->getSkill<cSkillTaunt>()->isInTaunt());
    EXPECT_EQ(enemy->getHeroToAttack(), taunter);
    float health = enemy->getHealth();
    taunter->getHit({100, enemy}, false);
    EXPECT_LT(enemy->getHealth(), health) << "what its armour stops strikes back";
    EXPECT_TRUE(friendly->isAvailable());
    wait(6);
    EXPECT_FALSE(taunter->getSkill<cSkillTaunt>()->isInTaunt());
}

TEST_F(Casts, SlashesGoBeyondTheFirstBlow) {
    stopWaves();
    cHero *near = giant({350, 150}), *far = giant({480, 150});
    far->setSubState(cHero::SUB_FROZEN, true);
    cHero* crusader = caster("Crusader", "skill_boundless_strike");
    int damage = crusader->getDamage();
    EXPECT_TRUE(waitUntil(3, [&] { return near->isSubState(cHero::SUB_STUNNED); }));
    ASSERT_TRUE(waitUntil(5, [&] { return !far->isFullHealth(); }));
    wait(1);
    EXPECT_NEAR(far->getMaxHealth() - far->getHealth(),
                float(damage) * 0.7f * 100 / float(100 + far->getArmor()), 1)
        << "one of the three hits it, once";
    EXPECT_FALSE(far->isSubState(cHero::SUB_STUNNED));
    EXPECT_FALSE(near->isFullHealth());
}

TEST_F(Casts, WhatIsOnItsWayRestsWithTheBattle) {
    stopWaves();
    for (auto [army, skillName, seconds] :
         {std::tuple("Cannoneer", "skill_canon_rain", 1.5), {"Necromancer_2", "skill_necro_poison", 0.9}}) {
        SCOPED_TRACE(skillName);
        cHero* enemy = giant({360, 150});
        cHero* unit = caster(army, skillName);
        wait(seconds);
        ASSERT_FALSE(unit->getSkill(skillName)->isActive());
        unit->setSubState(cHero::SUB_FROZEN, true);  // it does no more than that
        float health = enemy->getHealth();
        view().setPause(true);
        wait(3);
        EXPECT_EQ(enemy->getHealth(), health);
        view().setPause(false);
        wait(2);
        EXPECT_LT(enemy->getHealth(), health);
        unit->destroy();
        enemy->destroy();
    }
}

TEST_F(Casts, BombsInTheAirStrikeNobodyOnceTheBattleIsOver) {
    stopWaves();
    cHero* enemy = giant({360, 150});
    caster("Cannoneer", "skill_canon_rain");
    wait(1.5);
    view().endGame(cGameView::LOST, false);
    EXPECT_TRUE(enemy->isFullHealth());
}

// Three blows, and the last one throws the cat into its friend.
TEST_F(Casts, AGiantHoldsItsVictimAndThrowsItAway) {
    stopWaves();
    cHero *cat = place("Knight", 0, {400, 150}), *behind = place("Swordsman", 0, {340, 150});
    for (cHero* unit : {cat, behind}) unit->setMaxHealth(100'000, 0);
    cHero* zombie = giant({450, 150});
    zombie->setFullCountDownSkill();
    zombie->findHeroTarget();
    ASSERT_TRUE(waitUntil(3, [&] { return cat->getCurStateName() == STATE_SKILL; })) << "it can't move";
    float x = cat->position().x;
    EXPECT_TRUE(waitUntil(2, [&] { return cat->isSubState(cHero::SUB_STUNNED); }));
    EXPECT_LT(cat->position().x, x - 30);
    EXPECT_LE(cat->getHealth(), cat->getMaxHealth() - 3 * 50);
    EXPECT_TRUE(behind->isSubState(cHero::SUB_STUNNED));
    EXPECT_FALSE(behind->isFullHealth());
    EXPECT_FALSE(zombie->getSkill("skill_multi_attack")->isActive());
    EXPECT_NE(cat->getCurStateName(), STATE_SKILL) << "it is free again";
}

TEST_F(Casts, AStunEndsSomeOfThem) {
    stopWaves();
    for (auto [army, skillName, goesOn] : {std::tuple("Minotaur", "skill_minotaur_stun", false),
                                           {"Crusader", "skill_taunt", false},
                                           {"Samurai", "skill_samurai_combo", false},
                                           {"Shaman", "skill_totem_call", true}}) {
        SCOPED_TRACE(skillName);
        cHero *enemy = giant({340, 150}), *unit = caster(army, skillName);
        for (int tries = 0; tries < 20 && unit->getCurStateName() != STATE_SKILL; ++tries) wait(0.1);
        ASSERT_EQ(unit->getCurStateName(), STATE_SKILL);
        unit->getStunSkill(1, false);
        EXPECT_EQ(unit->getCurStateName() == STATE_SKILL, goesOn);
        wait(0.1);
        EXPECT_EQ(unit->getSkill(skillName)->isActive(), goesOn) << "who is held up counts anew";
        unit->destroy();
        enemy->destroy();
    }
}

TEST_F(Casts, ASpiritStaysBesideWhomItHeals) {
    stopWaves();
    cHero* cat = place("Knight", 0, {400, 150});
    cat->setMaxHealth(1000, 0);
    cat->setHealth(100);
    cHero* spirit = caster("CatSpirit", "spirit_heal_link");
    wait(1.5);
    EXPECT_GT(cat->getHealth(), 100);
    EXPECT_NE(loudspeaker.log.find("heal.mp3"), std::string::npos);
    cat->setPosHero({500, 120});
    spirit->getStunSkill(1, false);
    wait(0.1);
    EXPECT_EQ(spirit->position(), cat->position() - (Vec2{120, 0})) << "a stun changes nothing";
    wait(5);
    EXPECT_NE(spirit->getCurStateName(), STATE_SKILL);
    EXPECT_FALSE(spirit->getSkill("spirit_heal_link")->isActive());
}

TEST_F(Casts, ANinjaIsGoneBeforeTheBlowFalls) {
    cHero* ninja = caster("Ninja", "skill_ninja_miss");
    cHero* enemy = place("Zombie", 1, {700, 150});
    ninja->getHit(cAttackInfo(100, enemy), false);
    EXPECT_TRUE(ninja->isFullHealth());
    EXPECT_TRUE(waitUntil(2, [&] { return !ninja->isSubState(cHero::SUB_JUMPING); }));
    EXPECT_NEAR(ninja->position().x, 300 - 80, 40) << "it has stepped back";
    for (int hit = 0; hit < 10; ++hit) ninja->getHit(cAttackInfo(10, enemy), false);  // one in ten misses
    EXPECT_FALSE(ninja->isFullHealth()) << "but not twice in a row";
}

TEST_F(Casts, TheDeadAreCalledOutOfTheGround) {
    cHeroInfo info("Necromancer", 1);
    cHero* necromancer = view().getHeroFactory().addHero(info);
    necromancer->setSubState(cHero::SUB_APPEARING, false);
    necromancer->setPosHero({500, 150});
    size_t before = view().getTeam(1).getListHero().size();
    necromancer->setFullCountDownSkill();
    wait(2);
    EXPECT_GE(view().getTeam(1).getListHero().size(), before + 3);
}

TEST_F(Casts, LeapsBringTheUnitToItsTarget) {
    for (auto [army, skill] :
         {std::pair("Assassin", "skill_assasin_dash"), std::pair("IronFist", "skill_grand_slam")}) {
        SCOPED_TRACE(skill);
        cHero *enemy = giant({480, 150}), *unit = caster(army, skill);
        unit->findHeroTarget();
        wait(2);
        EXPECT_LT(unit->getDistance(enemy), 120);
        EXPECT_LT(enemy->getHealth(), enemy->getMaxHealth());
        unit->destroy();
        enemy->destroy();
    }
}

TEST_F(Casts, AssassinsComeOutOfHidingSlowly) {
    cHero* cat = caster("Assassin", "skill_assasin_dash");
    auto opacityAfter = [=, this](double seconds, bool visible) {
        cat->setVisibleAssasin(visible);
        wait(seconds);
        return cat->getAnim()->owner()->opacity();
    };
    EXPECT_EQ(opacityAfter(0.5, false), 100);
    EXPECT_LT(opacityAfter(0.05, true), 150);
    EXPECT_EQ(opacityAfter(0.5, true), 255);
}

TEST_F(Casts, ASheepFightsNobodyForAWhile) {
    stopWaves();
    cHero *enemy = place("Minotaur", 1, {380, 150}), *mage = caster("Mage", "skill_polymorph");
    for (int tries = 0; tries < 40 && enemy->getCurStateName() != STATE_SHEEP; ++tries) wait(0.1);
    EXPECT_EQ(enemy->getCurStateName(), STATE_SHEEP);
    EXPECT_FALSE(mage->getSkill("skill_polymorph")->isActive());
    enemy->setFullCountDownSkill();
    wait(1);
    EXPECT_EQ(enemy->getCurStateName(), STATE_SHEEP) << "its own skill has to wait";
    wait(5);
    EXPECT_NE(enemy->getCurStateName(), STATE_SHEEP);
}

TEST_F(Casts, ATotemStandsForItsTime) {
    auto totems = [] {  // on the field, where they help
        auto& field = view().getTeam(0).getListHero()[0]->parent()->children();
        return std::count_if(field.begin(), field.end(),
                             [](auto& node) { return node->component("cTotem") && node->position().x > 50; });
    };
    place("Swordsman", 0, {300, 120});
    cHero* shaman = caster("Shaman", "skill_totem_call");
    stopWaves();
    ASSERT_TRUE(waitUntil(5, [&] { return totems() == 1; }));
    shaman->destroy();
    wait(9);
    EXPECT_EQ(totems(), 1);
    wait(4);
    EXPECT_EQ(totems(), 0);
}
