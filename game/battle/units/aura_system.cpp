#include "game/battle/units/aura_system.h"

// TODO: these are still empty.
void cAuraSystem::removeAura(int, cSkillAura*) {}
cSkillAura* cAuraSystem::isInAura(const cHero*, std::string_view) const {
    return {};
}
