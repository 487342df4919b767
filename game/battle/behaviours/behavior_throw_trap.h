// Stands where it is and throws traps ahead, as many as may lie there at a time.
#pragma once

#include "game/battle/behaviours/behavior_attack.h"

class cBehaviorThrowTrap : public cBehaviorAttack {
public:
    explicit cBehaviorThrowTrap(cHero* owner) : cBehaviorAttack(owner, "idle") {}

    void onStateEnter() override { cStateMachineBehavior::onStateEnter(); }

private:
    void makeDecicion() override;
    bool isEnough() const;
    void throwTrap();
    void throwDone();
};
