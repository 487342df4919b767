// Three slashes over the ground before the caster, one after the other.
#pragma once

#include "game/battle/attacks/attack_skill.h"

class cAttackBoundStrike : public cAttackSkill {
public:
    void setValue(cHero* caster, int percent);  // of the caster's damage

private:
    void attackAtBound(const Node& bound);
};
