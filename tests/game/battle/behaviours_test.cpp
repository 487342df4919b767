#include "game/battle/attacks/attack_info.h"
#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/behavior_attack.h"
#include "game/battle/behaviours/behavior_bounce.h"
#include "game/battle/behaviours/behavior_sheep.h"
#include "game/battle/behaviours/healing.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/castle.h"
#include "game/battle/skills/hero_skill_duration.h"
#include "game/ui/figures/character_obj.h"
#include "tests/game/battle/battle_run.h"

class Behaviours : public BattleRun {
protected:
    Behaviours() { stopWaves(); }
};

TEST_F(Behaviours, LeadAUnitToItsEnemyAndBackToItsPlace) {
    cHero* cat = place("Knight", 0, {200, 150});
    Ref<cHero> enemy = place("Zombie", 1, {600, 250});
    EXPECT_TRUE(waitUntil(30, [&] { return enemy->isDestroy(); }));
    wait(1);
    EXPECT_EQ(cat->getCurStateName(), STATE_IDLE);
    EXPECT_TRUE(cat->getMarkerPoint().exists());
}

TEST_F(Behaviours, LetFourSurroundATarget) {
    cHero* giant = place("GiantZombie", 1, {500, 150});
    std::vector<cHero*> cats;
    for (int i = 0; i < 4; ++i) cats.push_back(place("Knight", 0, {380, 60 + 60 * float(i)}));
    cHero* fifth = place("Knight", 0, {100, 150});
    EXPECT_TRUE(waitUntil(5, [&] { return giant->getNumLinked() == 4; }));
    EXPECT_EQ(giant->getLinkConnectAvail(fifth), -1);
    EXPECT_NE(fifth->_linkPartner, giant);
    cats[0]->destroy();
    EXPECT_TRUE(waitUntil(5, [&] { return fifth->_linkPartner == giant; })) << "it takes the free place";
}

TEST_F(Behaviours, FaceTheTargetFromTheFirstPicture) {
    cHero* cat = place("Swordsman", 0, {400, 150});
    cHero* healer = place("Healer", 0, {400, 250});
    cHero* enemy = place("Zombie", 1, {350, 150});
    cat->turnRight();
    healer->turnRight();
    cat->setStateBehavior<cBehaviorAttack>(STATE_ATTACK)->setHeroTarget(enemy);
    healer->setStateBehavior<cBehaviorHeal>(STATE_HEAL)->setHeroTarget(enemy);
    EXPECT_FALSE(cat->isTurnRight());
    EXPECT_FALSE(healer->isTurnRight());
}

TEST_F(Behaviours, SendRamsPastEverybodyToTheCastle) {
    cHero* ram = place("BattleRam", 1, {400, 150});
    cHero* cat = place("Healer", 0, {300, 150});
    auto* castle = view().getTeam(0).getCastle();
    for (bool isStunned : {false, false, true}) {
        float health = castle->getHealth();
        if (isStunned) ram->getStunSkill(0.5f, false);
        EXPECT_TRUE(waitUntil(30, [&] { return castle->getHealth() < health; })) << "again and again";
    }
    EXPECT_EQ(ram->getCurStateName(), STATE_ATK_CASTLE);
    EXPECT_TRUE(cat->isFullHealth());
}

TEST_F(Behaviours, LetHealersTendTheWoundedOnly) {
    cHero* healer = place("Healer", 0, {200, 150});
    cHero* enemy = place("GiantZombie", 1, {700, 150});
    cHero* friendly = place("Archer", 0, {60, 250});
    friendly->setHealth(10);
    EXPECT_TRUE(waitUntil(15, [&] { return friendly->getHealth() > 10; }));
    friendly->setHealth(float(friendly->getMaxHealth()));
    wait(3);
    EXPECT_EQ(healer->getCurStateName(), STATE_IDLE);
    EXPECT_EQ(enemy->getNumLinked(), 0);
}

TEST_F(Behaviours, StrikeWithASkillOnceItIsReady) {
    cHero* vampire = place("Vampire", 1, {300, 150});
    cHero* cat = place("Crusader", 0, {250, 150});
    auto isCut = [&] {
        auto* cut = cat->getSkill(STATUS_REDUCE_HEALING);
        return cut && cut->isActive();
    };
    auto& countDown = vampire->getSkill("vampire_deep_cut")->_countDown;
    wait(3);
    EXPECT_FALSE(isCut());
    countDown.elapsed = countDown.duration;
    EXPECT_TRUE(waitUntil(4, isCut));
    EXPECT_FALSE(countDown.isReady());
}

TEST_F(Behaviours, EndADeathWhoseAnimationStandsStill) {
    Ref<cHero> cat = place("Swordsman", 0, {200, 150});
    cat->playDie();
    cat->getAnim()->pause();
    EXPECT_FALSE(cat->isDestroy());
    EXPECT_TRUE(waitUntil(5, [&] { return cat->isDestroy(); }));
}

TEST_F(Behaviours, TakeTheirOwnTimeAfterAStrikeThatWasBrokenOff) {
    cHero* cat = place("Swordsman", 0, {200, 150});
    auto speedAfter = [cat](auto next) {
        cat->setSpeedUpDefault(3);
        next();
        return cat->getAnim()->timeline()->speed();
    };
    EXPECT_EQ(speedAfter([] {}), 3);
    EXPECT_EQ(speedAfter([&] { cat->setStateBehavior(STATE_IDLE); }), 1);
    EXPECT_EQ(speedAfter([&] { cat->playDie(); }), 1);
}

TEST_F(Behaviours, FollowWhoGetsAwayFromTheirBlades) {
    cHero* cat = place("Samurai", 0, {300, 150});
    cHero* enemy = place("GiantZombie", 1, {340, 150});
    enemy->setSubState(cHero::SUB_FROZEN, true);
    EXPECT_TRUE(waitUntil(5, [&] { return !enemy->isFullHealth(); }));
    enemy->setPosHero({700, 150});
    wait(1);  // the strike that has begun
    float health = enemy->getHealth();
    wait(2);
    EXPECT_EQ(enemy->getHealth(), health);
    EXPECT_GT(cat->position().x, 350);
    EXPECT_TRUE(waitUntil(10, [&] { return enemy->getHealth() < health; }));
}

TEST_F(Behaviours, LetANinjaDrawItsBladeForWhoIsNear) {
    cHero *ninja = place("Ninja", 0, {300, 150}), *enemy = place("GiantZombie", 1, {430, 150});
    enemy->setSubState(cHero::SUB_FROZEN, true);
    for (bool isNear : {false, true}) {
        if (isNear) enemy->setPosHero(ninja->position() + Vec2{40, 0});
        float health = enemy->getHealth();
        EXPECT_TRUE(waitUntil(5, [&] { return enemy->getHealth() < health; }));
        EXPECT_EQ(ninja->getIsMeleeAtk(), isNear);
    }
}

TEST_F(Behaviours, KeepThePaceOfTheUnit) {
    cHero *cat = place("Swordsman", 0, {300, 150}), *enemy = place("GiantZombie", 1, {340, 150});
    enemy->setSubState(cHero::SUB_FROZEN, true);
    enemy->setMaxHealth(100'000, 0);
    auto lossAt = [&](int slowness) {
        cat->setPercentSlowAtkSpd(slowness);
        float before = enemy->getHealth();
        wait(20);
        return before - enemy->getHealth();
    };
    float usual = lossAt(0);
    EXPECT_NEAR(lossAt(100), usual / 2, usual / 8);
}

TEST_F(Behaviours, ReachWhoStandsBeyondTheEdge) {
    for (bool isCrowded : {false, true}) {
        cHero* enemy = place("GiantZombie", 1, {view()._rectGame.maxX() + 150, 150});
        enemy->setSubState(cHero::SUB_FROZEN, true);
        cHero* cat = place("Knight", 0, {600, 150});
        cat->_orderedTarget = enemy;
        for (int slot = 0; isCrowded && slot < 4; ++slot) enemy->setLinkConnect(slot, enemy);
        EXPECT_TRUE(waitUntil(15, [&] { return !enemy->isFullHealth(); })) << isCrowded;
        enemy->destroy();
        cat->destroy();
    }
}

TEST_F(Behaviours, LetATurncoatRestWhenNobodyIsLeft) {
    cHero *turncoat = place("Zombie", 0, {100, 150}), *nearer = place("Zombie", 1, {350, 150}),
          *other = place("Zombie", 1, {350, 250});
    for (cHero* enemy : {nearer, other}) enemy->setSubState(cHero::SUB_FROZEN, true);
    ASSERT_TRUE(waitUntil(3, [&] { return turncoat->_linkPartner == nearer; }));
    nearer->destroy();
    wait(0.1);
    EXPECT_EQ(turncoat->_linkPartner, other);
    EXPECT_EQ(turncoat->getCurStateName(), STATE_MOVE_TO_ATTACK);
    other->destroy();
    wait(0.1);
    EXPECT_EQ(turncoat->getCurStateName(), STATE_IDLE) << "it would walk on the spot";
}

TEST_F(Behaviours, RaiseAGolemAgainHoweverItDies) {
    for (bool isSheep : {false, true}) {
        cHero* golem = place("Golem", 1, {400, 150});
        EXPECT_GT(golem->getDamage(), golem->getStats().damageMelee) << "who can rise is stronger";
        if (isSheep) golem->setPriorityState<cBehaviorSheep>(STATE_SHEEP)->stroll(10, 0.5f);
        wait(6);
        golem->getHit({1000000, nullptr}, false);
        golem->getStunSkill(1, false);
        wait(2);
        EXPECT_EQ(golem->getCurStateName(), STATE_REVIVE);
        EXPECT_FALSE(golem->isCanTarget());
        EXPECT_TRUE(golem->getAnim()->isVisible());
        loudspeaker.log.clear();
        wait(6);
        EXPECT_EQ(loudspeaker.log, "sounds/castle_hit.mp3\n");
        EXPECT_TRUE(golem->isCanTarget());
        EXPECT_TRUE(golem->isFullHealth());
    }
    cHero* last = place("Golem", 1, {400, 150});
    auto movement = [last] { return last->getAnim()->getCurAnimName(); };
    last->playDie();
    for (int tries = 0; tries < 100 && movement() != "revive"; ++tries) wait(0.1);
    view().endGame(cGameView::LOST, false);
    wait(4);
    EXPECT_EQ(movement(), "idle") << "it walks nowhere after the battle";
}

TEST_F(Behaviours, ReturnFromASkillAlsoWhenTheRigCannotPlayItOrAStunComes) {
    for (auto [anim, isStunned] : {std::pair{"skill", false}, {"somersault", false}, {"skill", true}}) {
        cHero* cat = place("Swordsman", 0, {200, 150});
        std::string log;
        auto* action = cat->setPriorityState<cBehaviorAction>(STATE_SKILL);
        action->frameCallback = [&] { log += "hit "; };
        action->exitCallback = [&] { log += "left "; };
        action->endCallback = [&] { log += cat->getCurStateName(); };
        action->playAnim(anim);
        if (isStunned) cat->getStunSkill(1, false);
        wait(4);
        EXPECT_EQ(log, "hit left idle") << anim;
        cat->playAnimPiority(anim);
        wait(4);
        EXPECT_EQ(log, "hit left idle") << "another movement has nothing to do with that skill";
    }
}

// His skill begins high above the field.
TEST_F(Behaviours, KeepIronFistInSightWhenAGiantSeizesHim) {
    cHero* cat = place("IronFist", 0, {200, 150});
    wait(1);
    Node* body = cat->getAnim()->getNodeSkin("root/root");
    Vec2 before = body->worldPosition();
    cat->playAnimPiority("idle");
    wait(1 / 60.0);
    EXPECT_LT(body->worldPosition().distanceTo(before), 20);
}

TEST_F(Behaviours, PushUnitsWithinTheField) {
    struct Push {
        const char* who;
        int team, state;
        float from, to;
    };
    const float edge = view()._rectGame.maxX();
    for (auto [who, team, state, from, to] :
         {Push{"a cat", 0, -1, 20, 0},
          {"a guard on the castle", 0, cHero::SUB_ON_SLOT, 60, 60},
          {"an enemy", 1, -1, edge - 20, edge},
          {"who still walks in", 1, cHero::SUB_APPEARING, edge + 60, edge + 60}}) {
        cHero* unit = place(team ? "Zombie" : "Swordsman", team, {from, 150});
        unit->setSubState(state, true);
        unit->getBounce()->push({team ? 1.f : -1.f, 0}, 8);
        for (int tick = 0; tick < 30; ++tick) unit->getBounce()->onStateUpdate(1 / 60.f);
        EXPECT_EQ(unit->position(), (Vec2{to, 150})) << who;
    }
}
