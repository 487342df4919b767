// Somebody has turned the unit into a sheep. It strolls about until the time is over, and can be hurt.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/behaviours/tactical_movement.h"

class cBehaviorSheep : public cStateMachineBehavior {
public:
    explicit cBehaviorSheep(cHero* owner) : cStateMachineBehavior(owner, "skill"), _movement(owner) {}

    void stroll(float seconds, float speed);  // after entering

    void onStateEnter() override;
    void onStateUpdate(float dt) override;
    void onStateExit() override;

private:
    void appear();
    void disappear();
    void changeBack();
    void checkPosMoveTo();
    void face();

    Weak<cNodeAction> _sheep;
    cTacticalMovement _movement;
    float _timeLeft = 0;
};
