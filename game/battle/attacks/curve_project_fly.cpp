#include "game/battle/attacks/curve_project_fly.h"

#include "game/battle/field/layers.h"

void cCurveProjectFly::setProjectFly(float speed, Vec2 from, Vec2 to, float height) {
    _posStart = from;
    _posEnd = to;
    _duration = speed > 0 ? from.distanceTo(to) / (speed * 20) : 0;
    _height = height * _duration;
    if (_duration < 0.3f) {  // too short for an arc
        _height = 0;
        _duration = 0.2f;
    }
    owner()->setPosition(from);
    turnTo(calculatePos(0.1f) - from);
}

Vec2 cCurveProjectFly::calculatePos(float part) const {
    return _posStart + (_posEnd - _posStart) * part + Vec2{0, 4 * _height * part * (1 - part)};
}

void cCurveProjectFly::onUpdate(float dt) {
    Vec2 next = isHasReachTarget() ? _posEnd : calculatePos(_timeElapsed / _duration);
    if (_timeElapsed != 0) turnTo(next - owner()->position());
    owner()->setPosition(next);
    constexpr float kAmongTheUnits = 0.2f;
    owner()->setZ(_timeElapsed < kAmongTheUnits ? amongUnits(next.y) : kOverField);
    cProjectFly::onUpdate(dt);
}

bool cCurveProjectFly::isCollided() const {
    return owner()->position().distanceTo(_posEnd) <= 10;
}
