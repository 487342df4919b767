// Plays one animation for a skill, over what the unit is doing. Who enters it as a priority behaviour sets
// the callbacks afterwards, then calls playAnim.
#pragma once

#include <functional>

#include "game/battle/behaviours/state_machine_behavior.h"

class cBehaviorAction : public cStateMachineBehavior {
public:
    explicit cBehaviorAction(cHero* owner) : cStateMachineBehavior(owner, "skill") {}

    void playAnim(const std::string& name, int startFrame = -1);

    std::function<void()> frameCallback;  // at the animation's hit frame
    std::function<void()> endCallback;    // at its end, when the unit has gone on with what it did
    std::function<void()> exitCallback;   // once, however the behaviour ends

    void onStateEnter() override;
    void onStateExit() override;

private:
    void hit();
    void end();
};
