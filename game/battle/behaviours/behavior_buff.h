// A short cast for a skill. Who enters it as a priority behaviour sets the callbacks afterwards: one of the
// two runs.
#pragma once

#include <functional>

#include "game/battle/behaviours/state_machine_behavior.h"

class cBehaviorBuff : public cStateMachineBehavior {
public:
    explicit cBehaviorBuff(cHero* owner) : cStateMachineBehavior(owner, "skill") {}

    std::function<void()> castCallback;    // at the hit frame of the unit's "skill" animation
    std::function<void()> cancelCallback;  // it never came to that

    void onStateEnter() override;
    void onStateUpdate(float dt) override;
    void onStateExit() override;

private:
    bool hasHitFrame() const;
    void cast();
};
