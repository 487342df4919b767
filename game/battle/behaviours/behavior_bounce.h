// The push that a hit gives. Each unit has one of its own beside its state machine, so that it flies back
// whatever it does. It lasts a third of a second, and moves a fixed way in each update. It ends at the
// field's edge: beyond that nobody would see the fight.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"

class cBehaviorBounce : public cStateMachineBehavior {
public:
    explicit cBehaviorBounce(cHero* owner) : cStateMachineBehavior(owner, "moving") {}

    void push(Vec2 direction, float force) {
        _direction = direction;
        _force = force;
        setActive();
    }
    void setActive();
    bool isActive() const { return _isActive; }
    bool isActiveAgainst(Vec2 way) const {
        return _isActive && way.x * _direction.x + way.y * _direction.y < 0;
    }

    void onStateEnter() override;
    void onStateUpdate(float dt) override;

private:
    Vec2 _direction;
    float _force = 0, _timeLeft = 0, _decay = 0;
    bool _isActive = false;
};
