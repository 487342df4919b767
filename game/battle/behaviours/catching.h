// Some units don't fight but catch somebody, and leave the field with their prey.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/behaviours/tactical_movement.h"

class cBehaviorMoveToCatch : public cStateMachineBehavior {
public:
    explicit cBehaviorMoveToCatch(cHero* owner) : cStateMachineBehavior(owner, "moving"), _movement(owner) {}

    void letGo();  // the catcher dies

    void onStateUpdate(float dt) override;

private:
    enum Step { HUNTING, HOLDING, LEAVING };

    void hunt(float dt);
    void roam();
    void follow(cHero* target);
    void catchTarget();
    void hold();
    void leave(float dt);

    cTacticalMovement _movement;
    Weak<cHero> _heroTarget;
    Step _step = HUNTING;
};

// The prey: is carried off after a while, unless its catcher dies before.
class cBehaviorCatched : public cStateMachineBehavior {
public:
    explicit cBehaviorCatched(cHero* owner) : cStateMachineBehavior(owner, "moving") {}

    void catchTo(Vec2 point);  // where the catcher holds it
    void dropDown();

    void onStateEnter() override;

private:
    void carryOff(Vec2 point);
    void land();
    void setFree(bool free);

    Vec2 _home;
    float _homeScale = 1;
};
