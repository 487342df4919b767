// What casts have in common.
#pragma once

#include <functional>
#include <string>

#include "game/battle/skills/hero_skill.h"

class cRangeAOE;

// The unit plays an animation over what it does, and `hit` runs at its hit frame. The skill's count-down
// rests meanwhile, and then begins anew. False while the unit does something stronger.
bool cast(cHeroSkill& skill, const std::string& anim, std::function<void()> hit);

// Those of the other side in the area who can be hit now.
void forEachEnemyIn(const cRangeAOE& area, const cHero& caster, const std::function<void(cHero&)>& reach);

int partOfDamage(cHero& caster, float percent);  // of its damage at this moment
