#include "game/battle/skills/aura_system.h"

#include <algorithm>

#include "game/battle/skills/auras.h"
#include "game/battle/units/hero.h"

void cAuraSystem::removeAura(int team, cSkillAura* aura) {
    auto& auras = _auras[size_t(team)];
    auto found = std::find(auras.begin(), auras.end(), aura);
    if (found != auras.end()) auras.erase(found);
}

cSkillAura* cAuraSystem::isInAura(const cHero* unit, std::string_view name) const {
    for (cSkillAura* aura : _auras[size_t(unit->getTeam())])
        if (aura->name() == name && aura->isInAura(unit)) return aura;
    return nullptr;
}
