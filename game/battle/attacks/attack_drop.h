// A bomb that falls from the sky and blows up. Its pace is a step an update, at any speed of the battle.
#pragma once

#include "game/battle/attacks/attack_skill.h"

class cAttackDrop : public cAttackSkill {
public:
    // It lands at the target and hits everybody in the area, which is in its place already. `percent` is
    // added to the caster's damage.
    void setValue(cHero* caster, Vec2 target, int percent, const cRangeAOE& area, float delay);

    void onUpdate(float dt) override;
    void destroy() override;

private:
    Weak<cNodeAction> _strikeRender;
    cRangeAOE _rangeAOE;
    Vec2 _dropPos, _dropTarget;
    float _dropDelay = 0;  // seconds
    bool _isFinished = false;
};
