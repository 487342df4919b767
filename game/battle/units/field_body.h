// What stands on the battlefield: its flags, its shape and its place. Distances are taken between positions,
// and to a castle along x only.
#pragma once

#include <bitset>

#include "engine/scene/node.h"

class cRangeAOE;

Vec2 turned(Vec2 way, float degrees);  // counter-clockwise

// Pushes and shots move a fixed way in each tick, also at double speed. In slow motion it is a part of that.
constexpr float shareOfTick(float dt) {
    constexpr float kTick = 1 / 60.f;
    return dt < kTick / 2 ? dt / kTick : 1;
}

class FieldBody : public Node {
public:
    enum SUB_STATE {
        SUB_UNTOUCHABLE,  // out of play for a while: caught somebody, waits for its revival, or is placed
        SUB_FLYING,
        SUB_VANISHED,   // between two shapes
        SUB_KILL_SELF,  // dies by its own attack
        SUB_JUMPING,    // or dodging
        SUB_UNDERGROUND,
        SUB_BOMBING,  // flies to drop bombs
        SUB_HYBRID,   // strikes from afar and near
        SUB_ON_SLOT,  // stands on the castle and never moves
        SUB_HIDDEN,
        SUB_APPEARING,  // not in sight yet
        SUB_SHEEP,
        SUB_MAGIC_SHIELD,
        SUB_NO_SELECT,  // fingers pass it by
        SUB_CASTLE_SPIRIT,
        SUB_STUNNED,
        SUB_FROZEN,
        SUB_HEART,  // a castle: whoever loses it loses the battle
        SUB_RAGE,
        SUB_COUNT,
    };
    enum CLASS { NO_CLASS = -1, RANGER, TANKER, FLY, BUFF, SPIRIT };  // as HERO_CLASS_STR

    // --- Flags
    bool isSubState(int state) const { return state >= 0 && state < SUB_COUNT && _subStates[size_t(state)]; }
    void setSubState(int state, bool on) {
        if (state >= 0 && state < SUB_COUNT) _subStates[size_t(state)] = on;
    }
    bool isAvailable() const { return _isAvailable; }  // false from its death on
    void setAvailable(bool available) { _isAvailable = available; }
    bool isDestroy() const { return _isDestroy; }  // has left the battle; its team lets it go
    void setDestroy(bool destroy) { _isDestroy = destroy; }
    int getClassHero() const { return _classHero; }
    void setClassHero(int classIndex) { _classHero = classIndex; }

    bool isHeartObj() const { return isSubState(SUB_HEART); }
    bool isFlying() const { return isSubState(SUB_FLYING) || _classHero == FLY; }
    bool isReachingFlying() const { return _classHero == RANGER; }
    bool isHealer() const { return _classHero == BUFF; }  // never attacks
    bool isClassTanker() const { return _classHero == TANKER; }
    bool isImportal() const;  // nothing can hurt it now
    bool isCanTarget() const { return _isAvailable && !isImportal() && !isSubState(SUB_APPEARING); }

    // --- Shape, around its position
    void setRadiusCollide(float width, float height, int offsetY);
    float getRadius() const { return _radius; }  // half its width
    Vec2 getCenterOffset() const { return _bodyRect.center(); }
    virtual Vec2 getCenterPos() const { return position() + getCenterOffset(); }
    Vec2 getHeadPos() const { return getCenterPos() + Vec2{0, 20}; }
    virtual Vec2 getFootPos() const { return isSubState(SUB_FLYING) ? getCenterPos() : position(); }
    Rect getRectCollide(Vec2 offset = {}) const;
    Rect getRectCollideFoot() const;  // a strip on the ground

    // --- Place
    void setPosHero(Vec2 position);  // those further down stand in front

    float getDistance(const FieldBody* other) const;
    float getDistance(Vec2 point) const;

    bool isInCircle(Vec2 point) const { return position().distanceTo(point) <= _radius; }
    bool isCollideWith(const FieldBody* other) const;
    virtual bool isCollideRect(Vec2 point) const;
    virtual float getTall() const { return _bodyRect.height; }  // as it is drawn
    Vec2 getMiddle() const { return position() + Vec2{0, getTall() / 2}; }
    float getGap(Vec2 point) const;  // from its figure, which stands well above the circle of its feet
    bool isCollideCircle(Vec2 point, int margin) const { return getGap(point) <= float(margin); }
    bool isCollideAttack(Vec2 point, int margin) const;                      // around its middle height
    bool isInRangeAOE(const cRangeAOE& area) const;                          // with its feet
    bool isInRangeAOECenter(const cRangeAOE& area, Vec2 offset = {}) const;  // with all of its body

    Rect _bodyRect;

protected:
    bool _isAvailable = true, _isDestroy = false;
    int _classHero = NO_CLASS;
    float _radius = 0;
    std::bitset<SUB_COUNT> _subStates;

private:
    bool isInArea(const cRangeAOE& area, const Rect& body) const;
};
