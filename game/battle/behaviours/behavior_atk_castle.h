// Walks up to the other side's castle and strikes it, whoever stands in the way.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/behaviours/tactical_movement.h"

class cBehaviorAtkCastle : public cStateMachineBehavior {
public:
    explicit cBehaviorAtkCastle(cHero* owner) : cStateMachineBehavior(owner, "moving"), _movement(owner) {}

    void onStateEnter() override;
    void onStateUpdate(float dt) override;

private:
    void setOut();
    void walk(float dt);
    void stand();
    void face();
    void strike();
    void attack();  // the hit
    void attackDone();

    cTacticalMovement _movement;
    Weak<cHero> _castle;
    bool _isMoving = true;
    float _moveDelay = 0;  // seconds until it chooses its way
};
