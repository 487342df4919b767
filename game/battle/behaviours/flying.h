// What flying units do in place of walking: some carry a friend to the castle, others drop bombs.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/behaviours/tactical_movement.h"

// To the enemy's castle, past everybody.
class cBehaviorFlyToHeart : public cStateMachineBehavior {
public:
    explicit cBehaviorFlyToHeart(cHero* owner) : cStateMachineBehavior(owner, "fly"), _movement(owner) {}

    void onStateEnter() override;
    void onStateUpdate(float dt) override;
    void onStateExit() override;

private:
    cMoveTargetBehavior _movement;
};

// There the carrier falls, and whom it carried marches on.
class cBehaviorDropToAttack : public cStateMachineBehavior {
public:
    explicit cBehaviorDropToAttack(cHero* owner) : cStateMachineBehavior(owner, "drop_fly") {}

    cHero* getHeroTarget() const { return _heroTarget; }
    void setHeroTarget(cHero* target) { _heroTarget = target; }  // after entering

    void onStateEnter() override;

private:
    void land();

    Weak<cHero> _heroTarget;
};

// Stays above its target, and attacks from there.
class cBehaviorFlyDropBomb : public cStateMachineBehavior {
public:
    explicit cBehaviorFlyDropBomb(cHero* owner) : cStateMachineBehavior(owner, "moving"), _movement(owner) {}

    void setHeroTarget(cHero* target);  // after entering
    void checkGetHit(cHero* attacker);

    void onStateEnter() override;
    void onStateUpdate(float dt) override;
    void invoke(std::string_view event, cHero* other) override;

private:
    void moveToTarget();

    cTacticalMovement _movement;
    Weak<cHero> _heroTarget;
};
