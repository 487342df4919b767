// The player's fingers on the battlefield: units are dragged to a place, an enemy or a friend, and enemies
// are tapped to be attacked first.
#pragma once

#include "engine/base/geometry.h"
#include "engine/base/object.h"

class cHero;
class cTargetLinkEffect;

class FieldTouch {
public:
    void start();  // once the field is there

    // Points are those of the battlefield.
    void onTouchBegin(Vec2 point);
    bool onTouchMove(Vec2 point);  // whether a unit is held
    void onTouchEnded(Vec2 point);
    void onUpdate();
    void letGo();                                              // of the unit that is held
    void setIsDragMove(bool enable) { _isDragMove = enable; }  // units may be sent to a free place,
    void setIsEnemyLink(bool enable);                          // and to an enemy

private:
    static cHero* selectHero(Vec2 point, int team);
    bool order(cHero* other);
    Vec2 goal(Vec2 point) const;
    void walkTo(Vec2 point);
    void focusEnemy(cHero* enemy);

    Weak<cHero> _heroSelected;
    Weak<cTargetLinkEffect> _link;
    Vec2 _start, _grip;  // from there to its feet
    bool _isDragMove = true;
};
