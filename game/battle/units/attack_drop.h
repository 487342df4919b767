// A bomb that falls from the sky, and blows up where it lands.
#pragma once

#include "game/battle/units/attack_base.h"
#include "game/battle/units/range_aoe.h"

class cNodeAction;

class cAttackDrop : public cAttackBase {
public:
    cAttackDrop(const cAttackInfo& hit, Vec2 target, const cRangeAOE& area, float delay);
    void onEnter() override;
    void onUpdate(float dt) override;
    void setSpeedUpAtk(float factor) override;

private:
    void explode();

    Vec2 _target;
    cRangeAOE _area;
    float _delay;
    int _team;  // of who threw it
    Weak<cNodeAction> _bomb, _shadow;
};
