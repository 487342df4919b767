// The auras of both teams, in the order in which they came.
#pragma once

#include <array>
#include <string_view>
#include <vector>

class cHero;
class cSkillAura;

class cAuraSystem {
public:
    void addAura(int team, cSkillAura* aura) { _auras[size_t(team)].push_back(aura); }
    void removeAura(int team, cSkillAura* aura);
    cSkillAura* isInAura(const cHero* unit, std::string_view name) const;  // the first one, or null

private:
    std::array<std::vector<cSkillAura*>, 2> _auras;  // each takes itself off
};
