// What casts have in common.
#pragma once

#include <functional>
#include <string>

#include "game/battle/behaviours/state_names.h"
#include "game/battle/skills/hero_skill.h"
#include "game/battle/units/hero.h"

class cBehaviorAction;

// The door through which every gesture begins. Closed to who is stunned, frozen, a sheep, or still busy with
// another gesture.
bool isFreeToCast(const cHero& unit);
template <class Behavior>  // in which the unit plays it; null while the door is closed
Behavior* enterCast(cHero& unit, const char* state) {
    return isFreeToCast(unit) ? unit.setPriorityState<Behavior>(state) : nullptr;
}

// The unit plays an animation over what it does, and `hit` runs at its hit frame. Null when it can't now.
cBehaviorAction* playCast(cHero& unit, const std::string& anim, std::function<void()> hit);

// The same for a skill whose count-down rests until the animation is over, and then begins anew. Who has been
// held up before the hit may try again at once.
bool cast(cHeroSkill& skill, const std::string& anim, std::function<void()> hit);
void breakOff(cHeroSkill& skill);  // what it is casting, if anything; it has to count anew

int partOfDamage(cHero& caster, float percent);  // of its damage at this moment
