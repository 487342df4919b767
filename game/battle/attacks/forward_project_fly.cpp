#include "game/battle/attacks/forward_project_fly.h"

#include <algorithm>

#include "game/battle/units/field_body.h"

void cForwardProjectFly::setProjectFly(const ulo::Json& attackType, float speed, Vec2 from, Vec2 to) {
    _topSpeed = _speed = speed * kStep;
    _duration = _topSpeed;  // seconds: who misses everything ends after a while
    if (attackType.exists()) {
        int least = attackType.toInt("min_speed");
        _minSpeed = float(least) * (least >= 1 ? kStep : 1);
        float acceleration = attackType.toFloat("accel_speed");
        _acceleration = acceleration * (acceleration > 0 ? kStep : 1);
        _rotateSpeed = attackType.toFloat("rotate_speed");
    }
    _posEnd = to;
    _direction = (to - from).normalized();
    owner()->setPosition(from);
    turnTo(_direction);
}

void cForwardProjectFly::setTarget(Vec2 point) {
    _direction = (point - owner()->position()).normalized();
    _posEnd = point;
    _timeElapsed = 0;
    _isRedirected = true;
}

// However slow it gets, it arrives.
float cForwardProjectFly::nextStep(float share) {
    constexpr float kSlowest = 0.5f;
    float change = _acceleration * share;
    if (_acceleration <= 0)
        _speed = _topSpeed;
    else if (_isRedirected)
        _speed = std::min(_speed + change, _topSpeed);
    else
        _speed = std::max({_speed - change, _minSpeed, std::min(kSlowest, _topSpeed)});
    return _speed * share;
}

void cForwardProjectFly::onUpdate(float dt) {
    _track[size_t(_steps++ % kTrack)] = owner()->position();
    Vec2 way = _direction * nextStep(shareOfTick(dt));
    if (_steps > 1) turnTo(way);
    owner()->setPosition(owner()->position() + way);
    cProjectFly::onUpdate(dt);
}

// It has arrived, or has passed the point along an axis.
bool cForwardProjectFly::isCollided() const {
    Vec2 left = _posEnd - owner()->position();
    return left.length() <= 10 || left.x * _direction.x < 0 || left.y * _direction.y < 0;
}

const Vec2* cForwardProjectFly::placeBefore(int steps) const {
    return steps <= std::min(_steps, kTrack) ? &_track[size_t((_steps - steps) % kTrack)] : nullptr;
}
