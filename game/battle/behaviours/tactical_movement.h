// Where a behaviour wants its unit to go. Each update is one step there, whatever the time that it stands
// for.
#pragma once

#include "game/battle/units/hero.h"

class cTacticalMovement {
public:
    explicit cTacticalMovement(cHero* hero) : _hero(hero) {}
    virtual ~cTacticalMovement() = default;

    void moveToPos(Vec2 point);  // a unit on the castle stays where it is
    void moveToRandom();         // a short hop
    Vec2 getDestination() const { return _destination; }
    int getLengthToReach() const;  // in whole pixels
    bool isReachedToPos(int radius) const { return getLengthToReach() < radius; }
    bool hasArrived() const { return isReachedToPos(5); }

    bool getIsEnable() const { return _isEnable; }
    void setIsEnable(bool enable) { _isEnable = enable; }
    float getForceSpeed() const { return _forceSpeed; }
    void setForceSpeed(float speed) { _forceSpeed = speed; }  // 0: the unit's own

    virtual void onUpdate(float dt);

protected:
    cHero* const _hero;
    Vec2 _destination;

private:
    bool _isEnable = true;
    float _forceSpeed = 0;
};

// Follows a unit until that is in reach.
class cMoveTargetBehavior : public cTacticalMovement {
public:
    using cTacticalMovement::cTacticalMovement;

    void moveToHero(cHero* target) { _heroTarget = target; }
    cHero* getHeroTarget() const { return _heroTarget; }
    bool isLostHeroTarget() const;
    bool isInRange() const;
    void onUpdate(float dt) override;

private:
    Weak<cHero> _heroTarget;
};

// Castles are reached on the unit's own row, from the battlefield's side.
Vec2 beforeCastle(const cHero& unit, const cHero& castle, float distance);
