// Death, and what a golem has in its place.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"

// Nothing interrupts it. It ends with cHero::setDie, when its animation is over or that one's time has
// passed.
class cBehaviorDie : public cStateMachineBehavior {
public:
    explicit cBehaviorDie(cHero* owner) : cStateMachineBehavior(owner, "die") { _isLocked = true; }

    void onStateEnter() override;
    void onStateUpdate(float dt) override;  // the unit is no longer available, and still sends it the time

private:
    float playAnim();  // seconds
    void end();
    void leaveTrace() const;

    float _timeLeft = 0;
};

// Lies there until its skill has counted down, and stands up again.
class cBehaviorRevive : public cStateMachineBehavior {
public:
    explicit cBehaviorRevive(cHero* owner) : cStateMachineBehavior(owner, "revive") {}

    void onStateEnter() override;
    void onStateUpdate(float dt) override;

private:
    void standUp();
    void setLying(bool lying);

    bool _isFirstEntry = true, _isReviving = false;
};
