#include "game/battle/attacks/attack.h"
#include "game/battle/behaviours/behavior_attack.h"
#include "game/battle/behaviours/behavior_get_summon.h"
#include "game/battle/behaviours/behavior_move_to_attack.h"
#include "game/battle/behaviours/behavior_sheep.h"
#include "game/battle/behaviours/catching.h"
#include "game/battle/behaviours/healing.h"
#include "game/battle/behaviours/leaps.h"
#include "game/battle/behaviours/simple_moves.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/castle.h"
#include "game/battle/skills/hero_skill.h"
#include "game/rules/army/army_data.h"
#include "game/rules/castle/castle_obj.h"
#include "game/ui/figures/character_obj.h"
#include "tests/game/battle/battle_run.h"

// Units that do more than walk and strike.
class Moves : public BattleRun {
protected:
    Moves() { stopWaves(); }

    static cHero* placeFrozen(const std::string& army, int team, Vec2 at) {
        cHero* hero = place(army, team, at);
        hero->setSubState(cHero::SUB_FROZEN, true);
        return hero;
    }
    static bool isFighting(const cHero* hero, const cHero* target) {
        auto* attack = dynamic_cast<cBehaviorAttack*>(hero->getCurState());
        return attack && attack->getHeroTarget() == target;
    }
};

TEST_F(Moves, DigToTheRearAndFightThere) {
    cHero* archer = placeFrozen("Archer", 0, {120, 150});
    placeFrozen("Knight", 0, {400, 150});
    cHero* digger = place("ZombieDigger", 1, {600, 150});
    wait(1);
    EXPECT_FALSE(digger->isCanTarget());
    EXPECT_TRUE(waitUntil(15, [&] { return isFighting(digger, archer); }));
    EXPECT_TRUE(digger->isCanTarget());
}

TEST_F(Moves, DropBombsFromAbove) {
    Ref<cHero> cat = placeFrozen("Knight", 0, {300, 150});
    cHero* balloon = place("ZombieBalloon", 1, {400, 150});
    wait(0.1);
    balloon->getHit({1, cat}, false);  // else it would leave him alone
    EXPECT_TRUE(waitUntil(15, [&] { return !cat->isFullHealth(); }));
    EXPECT_LT(balloon->position().distanceTo({300, 200}), 6);
    cat->destroy();
    cHero* castle = view().getTeam(0).getCastle();
    EXPECT_TRUE(waitUntil(30, [&] { return !castle->isFullHealth(); })) << "it flies on";
}

TEST_F(Moves, BlowUpWhereverTheyFall) {
    cHero *cat = placeFrozen("Knight", 0, {300, 150}), *castle = view().getTeam(0).getCastle();
    place("BoneKamikaze", 1, {320, 150})->playDie();
    EXPECT_TRUE(waitUntil(2, [&] { return !cat->isFullHealth(); })) << "a kamikaze falls beside the cat";
    place("BoneKamikaze", 1, {200, 150});
    EXPECT_TRUE(waitUntil(10, [&] { return !castle->isFullHealth(); })) << "another reaches the castle";
}

TEST_F(Moves, CarryAFriendToTheCastle) {
    Ref<cHero> carrier = place("ZombieBalloon", 1, {200, 150});
    carrier->setStateBehavior(STATE_FLY_TO_HEART);
    EXPECT_TRUE(waitUntil(20, [&] { return carrier->isDestroy(); }));
    cHero* castle = view().getTeam(0).getCastle();
    EXPECT_TRUE(waitUntil(10, [&] { return !castle->isFullHealth(); })) << "whom it carried goes on";
}

TEST_F(Moves, EndWhereACatCanFight) {
    cHero* thrown = place("Knight", 0, {700, 150});
    auto* walk = thrown->setStateBehavior<cBehaviorMoveTo>(STATE_MOVE_TO);
    walk->moveTo({100, 150});
    thrown->bounceCharacter(40, {1, 0});
    wait(0.5);
    EXPECT_LE(thrown->position().x, view()._rectGame.maxX()) << "where it is seen";
    EXPECT_NE(thrown->getCurState(), walk) << "who bars the way is fought first";

    cHero* called = place("Swordsman", 0, {500, 50});
    walk = called->setStateBehavior<cBehaviorMoveTo>(STATE_MOVE_TO);
    walk->moveTo({100, 50});
    called->bounceCharacter(4, {-1, 0});
    wait(0.2);
    EXPECT_EQ(called->getCurState(), walk) << "who is called back from a giant comes";

    cHero* sniper = place("Sniper", 0, {300, 150});
    cHero* enemy = placeFrozen("Zombie", 1, {320, 150});
    EXPECT_TRUE(waitUntil(6, [&] { return isFighting(sniper, enemy); }));
    EXPECT_GT(sniper->getDistance(enemy), sniper->getStats().rangeBlind) << "it takes the room that it needs";
}

TEST_F(Moves, LeadFromTheCastleToWhoStrikesFromBehind) {
    cHero *castle = view().getTeam(0).getCastle(), *zombie = place("Zombie", 1, {60, 150});
    ASSERT_TRUE(waitUntil(10, [&] { return isFighting(zombie, castle); }));
    cHero* cat = placeFrozen("Archer", 0, {200, 150});
    wait(2);
    EXPECT_TRUE(isFighting(zombie, castle));
    zombie->getHit({1, cat}, false);
    EXPECT_TRUE(waitUntil(10, [&] { return isFighting(zombie, cat); }));
}

TEST_F(Moves, TurnToANearerAttackerUnlessTheyKeepTheirTarget) {
    for (auto [army, turns] : {std::pair{"SkeletonArcher", true}, {"Zombie", false}}) {
        cHero *far = placeFrozen("Knight", 0, {100, 150}), *near = placeFrozen("Knight", 0, {400, 150});
        cHero* enemy = place(army, 1, {700, 150});
        auto* walk = enemy->setStateBehavior<cBehaviorMoveToAttack>(STATE_MOVE_TO_ATTACK);
        walk->setHeroTarget(far);
        enemy->getHit({10, near}, false);
        EXPECT_EQ(walk->getHeroTarget(), turns ? near : far) << army;
        for (cHero* unit : {far, near, enemy}) unit->destroy();
    }
}

TEST_F(Moves, DashThroughTheTargetAndHitOnce) {
    for (bool isLost : {false, true}) {
        cHero* cat = place("Assassin", 0, {200, 150});
        cHero* enemy = placeFrozen("Zombie", 1, {400, 150});
        int hits = 0;
        auto* dash = cat->setPriorityState<cBehaviorDash>(STATE_DASH_TO);
        dash->setTarget(enemy, 6);
        dash->hitCallback = [&] { ++hits; };
        if (isLost) enemy->destroy();
        EXPECT_TRUE(waitUntil(5, [&] { return cat->getCurStateName() != STATE_DASH_TO; }));
        EXPECT_EQ(hits, isLost ? 0 : 1);
        EXPECT_EQ(cat->position().x > 400, !isLost);
        enemy->destroy();
        cat->destroy();
    }
}

TEST_F(Moves, JumpOntoATargetOutOfReachOfEverybody) {
    cHero* cat = place("IronFist", 0, {200, 150});
    cHeroSkill* slam = cHeroSkill::create();
    slam->setName("skill_grand_slam");
    cat->addComponent(slam);
    slam->loadTalent(1, cat->getArmyData()->getTalents().at("skill_grand_slam"));
    cHero* enemy = placeFrozen("GiantZombie", 1, {400, 150});
    cHero* bystander = placeFrozen("Zombie", 1, {440, 150});
    cat->setPriorityState<cBehaviorJumpToSlam>(STATE_JUMP_TO_ATK)->setTarget(enemy);
    EXPECT_FALSE(cat->isCanTarget());
    EXPECT_TRUE(waitUntil(5, [&] { return cat->isCanTarget(); }));
    EXPECT_LT(cat->position().distanceTo(enemy->getCenterPos()), 50);
    EXPECT_TRUE(cat->getNodeShadow()->isVisible());
    EXPECT_FALSE(enemy->isFullHealth());
    EXPECT_FALSE(bystander->isFullHealth());
}

TEST_F(Moves, StrollAsASheepForAWhile) {
    cHero* zombie = place("Zombie", 1, {500, 150});
    placeFrozen("Knight", 0, {300, 150});
    zombie->setPriorityState<cBehaviorSheep>(STATE_SHEEP)->stroll(2, 0.5f);
    EXPECT_NE(loudspeaker.log.find("sheep"), std::string::npos);
    wait(1);
    Node* sheep = zombie->getHeroMarker()->child("AnimSheep");
    EXPECT_TRUE(sheep->isVisible());
    EXPECT_FALSE(zombie->getAnim()->isVisible());
    EXPECT_TRUE(waitUntil(5, [&] { return zombie->getCurStateName() == STATE_MOVE_TO_ATTACK; }));
    EXPECT_FALSE(sheep->isVisible());
    EXPECT_TRUE(zombie->getAnim()->isVisible());
}

TEST_F(Moves, CarryPreyOffUnlessTheCatcherDies) {
    for (bool dies : {false, true}) {
        Ref<cHero> catcher = place("Trapper", 0, {300, 150});
        Ref<cHero> prey = placeFrozen("Zombie", 1, {350, 150});
        catcher->setStateBehavior(STATE_MOVE_TO_CATCH);
        EXPECT_TRUE(waitUntil(10, [&] { return prey->getCurStateName() == STATE_CATCHED; }));
        EXPECT_FALSE(prey->isAvailable());
        wait(3);  // it hangs in the air
        if (dies) catcher->playDie();
        EXPECT_TRUE(waitUntil(30, [&] { return catcher->isDestroy(); }));
        EXPECT_EQ(prey->isDestroy(), !dies);
        if (!dies) continue;
        EXPECT_EQ(prey->position(), (Vec2{350, 150}));
        EXPECT_TRUE(prey->isCanTarget());
        EXPECT_NE(prey->getCurStateName(), STATE_CATCHED) << "it fights again";
    }
}

TEST_F(Moves, HideTheSummonedUntilTheirCircleOpens) {
    cHero* skeleton = place("SkeletonSword", 1, {400, 150});
    skeleton->setPriorityState<cBehaviorGetSummon>(STATE_GET_SUMMON)->playAnim("SkeletonSword", 1.5f);
    wait(2);
    EXPECT_FALSE(skeleton->isCanTarget());
    EXPECT_TRUE(waitUntil(3, [&] { return skeleton->isCanTarget(); }));
    EXPECT_TRUE(skeleton->getHeroMarker()->parent()->isVisible());
    EXPECT_NE(skeleton->getCurStateName(), STATE_GET_SUMMON);
}

TEST_F(Moves, FlyToFarTargetsAsABat) {
    cHero* cat = placeFrozen("Knight", 0, {300, 150});
    cHero* vampire = place("Vampire", 1, {500, 150});
    wait(1);
    EXPECT_FALSE(vampire->isCanTarget());
    EXPECT_NE(loudspeaker.log.find("bat.mp3"), std::string::npos);
    EXPECT_TRUE(waitUntil(10, [&] { return isFighting(vampire, cat); }));
    EXPECT_TRUE(vampire->isCanTarget());
}

TEST_F(Moves, BeginAtTheirPostsForCatsOfTheCastle) {
    auto& castle = *cSingleton<cCastleObj>::GetInstance();
    castle.setArmy(0, "CatRock");
    castle.setArmy(1, "CatSpirit");
    begin(0);
    ASSERT_EQ(view().getTeam(0).getNumAlive(), 2);
    EXPECT_LT(view().getTeam(0).getHeroAtIdx(0)->position().x, 20) << "on the wall";
    EXPECT_EQ(view().getTeam(0).getHeroAtIdx(1)->position(), (Vec2{132, 120})) << "before it";
}

TEST_F(Moves, BringSpiritsToWhomTheyLookAfterAndHomeAgain) {
    cHero* spirit = place("CatSpirit", 0, {300, 150});
    wait(5);
    Vec2 home = spirit->position();
    cHero* wounded = placeFrozen("Archer", 0, {700, 150});
    wounded->setHealth(50);
    dynamic_cast<cBehaviorSpiritHeal&>(*spirit->getCurState()).setHeroTarget(wounded);
    wait(10);
    EXPECT_TRUE(spirit->isInRangeToAttack(wounded));
    wounded->setHealth(float(wounded->getMaxHealth()));
    EXPECT_TRUE(waitUntil(20, [&] { return spirit->position().distanceTo(home) < 15; }));
}

TEST_F(Moves, LeaveNoMoreTrapsThanAllowed) {
    place("Trapper", 0, {100, 150});
    int most = 0;
    for (int second = 0; second < 40; ++second) {
        wait(1);
        most = std::max(most, view().getTeam(0).getAtkCount("trap"));
    }
    EXPECT_EQ(most, 3);
}

TEST_F(Moves, CatchWhoStepsOnATrapAndHurtOthersAround) {
    view().getHeroFactory().setIsEnable(false);
    cHero* trapper = place("Trapper", 0, {100, 150});
    trapper->_nextCrit = 0;
    Vec2 at = trapper->createAttack(nullptr, 100)->posEnd;
    EXPECT_GT(at.x, 100) << "before the castle";
    cHero* caught = place("GiantZombie", 1, at);
    cHero* near = place("GiantZombie", 1, at + Vec2{60, 0});
    cHero* far = place("GiantZombie", 1, at + Vec2{160, 0});
    cHero* flying = place("Bat", 1, at);
    EXPECT_EQ(view().getTeam(0).getAtkCount("trap"), 1);
    EXPECT_TRUE(waitUntil(6, [&] { return view().getTeam(0).getAtkCount("trap") == 0; }));
    EXPECT_FALSE(caught->isFullHealth());
    EXPECT_EQ(caught->getHealth(), near->getHealth()) << "once each";
    EXPECT_TRUE(flying->isFullHealth());
    EXPECT_TRUE(far->isFullHealth());
}
