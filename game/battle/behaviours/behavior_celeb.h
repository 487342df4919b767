// A short celebration.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"

class cBehaviorCeleb : public cStateMachineBehavior {
public:
    explicit cBehaviorCeleb(cHero* owner) : cStateMachineBehavior(owner, "celebrate") {}
    void onStateEnter() override;
};
