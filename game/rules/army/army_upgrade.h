// What the progress of armies costs and gives: levels, skills, evolution, resets.
#pragma once

#include <array>

#include "game/core/expo_value.h"
#include "game/core/json.h"

class cArmyUpgrade {
public:
    cArmyUpgrade();

    int getExpRequire(int level) const;  // from this army level to the next
    int getPriceReset(int level) const;  // gold, for resetting the attributes of an army of this level

    // Experience of an army in battle, by star.
    int getExpUpgrade(int star) const;  // for a merge that reaches it
    int getExpBuild(int star) const;    // for a unit that is placed

    // Skills, by the rarity of their army and the level that they have.
    int getMaxLevel(int rarity) const;
    int getExpSkillAcquire(int rarity, int level) const;  // for the player
    int getGoldSkillRequire(int rarity, int level) const;
    int getCardSkillRequire(int rarity, int level) const;

    // The evolution of an army, by steps from 1; later ones are as dear as the fourth.
    int getCardEvovleRequire(int step) const;
    int getGoldEvovleRequire(int step) const;
    int getLevelEvovleRequire(int step) const;

private:
    int skillValue(int rarity, int level, const char* key) const;

    std::array<int, 5> _expUpgradeGains{}, _expBuildGains{};
    std::array<int, 4> _cardEvolveRequire{}, _goldEvolveRequire{}, _levelEvolveRequire{};
    const ulo::Json& _skillsUpgrade;
    cExpoValue _expRequire, _goldResetAttr;
};
