#include "game/battle/units/field_body.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "game/battle/field/layers.h"
#include "game/ui/range_aoe.h"

Vec2 turned(Vec2 way, float degrees) {
    float angle = degrees * std::numbers::pi_v<float> / 180;
    float cos = std::cos(angle), sin = std::sin(angle);
    return {way.x * cos - way.y * sin, way.x * sin + way.y * cos};
}

bool FieldBody::isImportal() const {
    return isSubState(SUB_UNTOUCHABLE) || isSubState(SUB_VANISHED) || isSubState(SUB_JUMPING) ||
           isSubState(SUB_UNDERGROUND) || isSubState(SUB_HIDDEN);
}

// --- Shape

void FieldBody::setRadiusCollide(float width, float height, int offsetY) {
    _radius = width / 2;
    _bodyRect = {-_radius, float(offsetY), width, height};
}

Rect FieldBody::getRectCollide(Vec2 offset) const {
    return {position() + offset - Vec2{_bodyRect.width / 2, 0}, _bodyRect.size()};
}

Rect FieldBody::getRectCollideFoot() const {
    return {position() - Vec2{_bodyRect.width / 2, 0}, {_bodyRect.width, 5}};
}

// --- Place

void FieldBody::setPosHero(Vec2 position) {
    setPosition(position);
    setZ(amongUnits(position.y));
}

static float distance(Vec2 from, Vec2 to, bool alongX) {
    return alongX ? std::abs(to.x - from.x) : from.distanceTo(to);
}

float FieldBody::getDistance(const FieldBody* other) const {
    return distance(position(), other->position(), other->isHeartObj());
}

float FieldBody::getDistance(Vec2 point) const {
    return distance(position(), point, isHeartObj());
}

bool FieldBody::isCollideWith(const FieldBody* other) const {
    return position().distanceTo(other->position()) <= _radius + other->_radius;
}

bool FieldBody::isCollideRect(Vec2 point) const {
    constexpr float kFinger = 1;
    Vec2 at = point - position();
    Vec2 nearest{std::clamp(at.x, _bodyRect.x, _bodyRect.maxX()),
                 std::clamp(at.y, _bodyRect.y, _bodyRect.maxY())};
    return at.distanceTo(nearest) <= kFinger;
}

float FieldBody::getGap(Vec2 point) const {
    constexpr float kReach = 0.45f;  // of its height, around its middle
    return std::max(getMiddle().distanceTo(point) - std::max(kReach * getTall(), _radius), 0.f);
}

bool FieldBody::isCollideAttack(Vec2 point, int margin) const {
    Vec2 middle = position() + Vec2{0, _bodyRect.center().y};
    return middle.distanceTo(point) <= std::trunc(_radius + float(margin));
}

bool FieldBody::isInArea(const cRangeAOE& area, const Rect& body) const {
    if (isSubState(SUB_UNDERGROUND)) return false;
    if (!isHeartObj()) return area.intersectsRect(body);
    float x = std::trunc(position().x);
    return x >= area.rect.x && x <= area.rect.maxX();
}

bool FieldBody::isInRangeAOE(const cRangeAOE& area) const {
    return isInArea(area, getRectCollideFoot());
}

bool FieldBody::isInRangeAOECenter(const cRangeAOE& area, Vec2 offset) const {
    return isInArea(area, getRectCollide(offset));
}
