// What a unit can do besides plain attacks: an active skill, a talent, or a status that it has received.
#pragma once

#include "engine/scene/component.h"

inline constexpr const char* CP_SKILL_AURA_DMG = "skill_aura_dmg";
inline constexpr const char* CP_SKILL_AURA_SPD = "skill_aura_spd";

class cHeroSkill : public Component {
public:
    static cHeroSkill* create();  // a plain one, which only carries values
};
