// Walks to a point, onto the field, and about.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/behaviours/tactical_movement.h"

// To a point that the player or a skill chose.
class cBehaviorMoveTo : public cStateMachineBehavior {
public:
    explicit cBehaviorMoveTo(cHero* owner) : cStateMachineBehavior(owner, "moving"), _movement(owner) {}
    void moveTo(Vec2 point);

    void onStateEnter() override;
    void onStateUpdate(float dt) override;

private:
    cTacticalMovement _movement;
};

// Onto the battlefield. Who is sent nowhere is there already.
class cBehaviorMoveToAppear : public cStateMachineBehavior {
public:
    explicit cBehaviorMoveToAppear(cHero* owner) : cStateMachineBehavior(owner, "moving"), _movement(owner) {}
    void moveTo(Vec2 point) {
        _movement.moveToPos(point);
        _isSent = true;
    }

    void onStateUpdate(float dt) override;
    void onStateExit() override;

private:
    cTacticalMovement _movement;
    bool _isSent = false;
};

// From one place of the field to the next.
class cBehaviorMoveAround : public cStateMachineBehavior {
public:
    explicit cBehaviorMoveAround(cHero* owner) : cStateMachineBehavior(owner, "moving"), _movement(owner) {}

    void onStateEnter() override;
    void onStateUpdate(float dt) override;

private:
    void checkPosMoveTo();

    cTacticalMovement _movement;
    float _waitTime = 0;
};
