// Nobody to fight: the unit strolls between the spots of its formation, and looks out for something to do.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/behaviours/tactical_movement.h"

class cBehaviorIdle : public cStateMachineBehavior {
public:
    explicit cBehaviorIdle(cHero* owner) : cStateMachineBehavior(owner, "idle"), _movement(owner) {}

    void onStateEnter() override;
    void onStateUpdate(float dt) override;
    void invoke(std::string_view event, cHero* other) override;

private:
    void makeDecision();
    void checkPosMoveTo();  // the next spot
    void playMovement();    // walks, or stands
    void lookAround();

    cTacticalMovement _movement;
    float _waitTime = 0;
};
