// Somebody has summoned the unit: nobody sees or strikes it before the circle on the ground has opened.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"

class cBehaviorGetSummon : public cStateMachineBehavior {
public:
    explicit cBehaviorGetSummon(cHero* owner) : cStateMachineBehavior(owner, "appear") {}

    void playAnim(const std::string& armyId, float delay);  // after entering; hides the unit

    void onStateUpdate(float dt) override;

private:
    void callSummon();
    void appear();
    void setHidden(bool hidden);

    std::string _kind;
    float _delay = 0;  // seconds
    Weak<Node> _circle;
};
