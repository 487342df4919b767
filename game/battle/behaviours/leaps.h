// Two ways to be at a target in one stroke. A skill enters them as priority behaviours, and sets the target
// afterwards.
#pragma once

#include <functional>

#include "game/battle/behaviours/state_machine_behavior.h"

// Runs through its target, and hits at the end. Who is held up on the way never hits.
class cBehaviorDash : public cStateMachineBehavior {
public:
    explicit cBehaviorDash(cHero* owner) : cStateMachineBehavior(owner, "moving") {}

    void setTarget(cHero* target, float speedFactor);  // of the unit's own speed
    std::function<void()> hitCallback;                 // set it after the target

    void onStateUpdate(float dt) override;
    void onStateExit() override { hitCallback = nullptr; }

private:
    void run();
    void arrive();
    void giveUp();

    Weak<cHero> _heroTarget;
    Vec2 _destination;
    float _speedFactor = 1;
    bool _isRunning = false;
};

// Jumps out of the picture, and comes down on its target with a blow that hurts and stuns all around. Nothing
// hurts it meanwhile.
class cBehaviorJumpToSlam : public cStateMachineBehavior {
public:
    explicit cBehaviorJumpToSlam(cHero* owner) : cStateMachineBehavior(owner, "moving") {}

    void setTarget(cHero* target);

    void onStateEnter() override;
    void onStateUpdate(float dt) override;
    void onStateExit() override;

private:
    void setInAir(bool inAir);
    void land();
    void slam();
    void goOn();

    Weak<cHero> _heroTarget;
    Vec2 _landing;
    float _airTime = 0;  // seconds
    bool _isInAir = false;
};
