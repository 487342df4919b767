// Travels under the ground, where nobody sees or hurts it, to whom the enemy keeps in the rear. Beside that
// one it comes up and fights on foot.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/behaviours/tactical_movement.h"

class cBehaviorDig : public cStateMachineBehavior {
public:
    explicit cBehaviorDig(cHero* owner) : cStateMachineBehavior(owner, "dig"), _movement(owner) {}

    void onStateEnter() override;
    void onStateUpdate(float dt) override;

private:
    void chooseTarget();
    void comeUp();
    void attack();
    void setUnderground(bool underground);

    cMoveTargetBehavior _movement;
};
