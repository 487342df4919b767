// The badge of an army: a medal for each time it has evolved, and before that as many stars as it is rare.
#pragma once

#include "engine/scene/node.h"

class cArmyData;

class cEvovleRarity : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cEvovleRarity";
    cEvovleRarity() { setName(COMPONENT_NAME); }

    void loadArmy(const cArmyData& army, int evolve = -1);  // -1 for what it is now
};
