// A vampire changes into a bat, and back. As a bat it can neither be hurt nor chosen as a target.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"

class cBehaviorVampireTranform : public cStateMachineBehavior {
public:
    explicit cBehaviorVampireTranform(cHero* owner) : cStateMachineBehavior(owner, "moving") {}

    void setDisAppear();  // after entering: into the bat
    void setAppear();     // or back

private:
    void change(const std::string& anim, bool isBat);
};
