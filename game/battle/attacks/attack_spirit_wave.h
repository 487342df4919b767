// A wave from the caster's blade, straight ahead. Its pace is a step an update, at any speed of the battle.
#pragma once

#include "game/battle/attacks/attack_skill.h"

class cAttackSpiritWave : public cAttackSkill {
public:
    // `percent` is added to the caster's damage.
    void setValue(cHero* caster, int distance, int percent, const cRangeAOE& area, float pushForce);

    void onUpdate(float dt) override;

private:
    void place();

    Weak<cNodeAction> _strikeRender, _frontRender;  // above the units, and on the ground
    cRangeAOE _rangeAOE;
    Vec2 _wavePos, _waveEnd;
    bool _isFinished = false;
};
