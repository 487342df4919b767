// Flies straight on, one step in each update however long that took. It may slow down on its way, and
// gathers speed again once it has been given another aim.
#pragma once

#include <array>

#include "game/battle/attacks/project_fly.h"
#include "game/core/json.h"

class cForwardProjectFly : public cProjectFly {
public:
    static constexpr float kStep = 20 / 60.f;  // of a speed in files: cells of 20 a second, 60 steps

    void setProjectFly(const ulo::Json& attackType, float speed, Vec2 from, Vec2 to);
    void setTarget(Vec2 point);
    float getRotateSpeed() const { return _rotateSpeed; }  // degrees a step, for who spins

    void onUpdate(float dt) override;
    bool isCollided() const override;

    static constexpr int kTrack = 6;
    const Vec2* placeBefore(int steps) const;  // where it was, up to kTrack steps ago; null before that

private:
    float nextStep(float share);

    Vec2 _posEnd, _direction;
    float _topSpeed = 0, _speed = 0, _minSpeed = 0, _acceleration = 0;  // units a step
    float _rotateSpeed = 0;
    bool _isRedirected = false;
    std::array<Vec2, kTrack> _track;
    int _steps = 0;
};
