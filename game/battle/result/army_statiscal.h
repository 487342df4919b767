// One army's row in the statistics of a battle.
#pragma once

#include <string>

#include "engine/scene/node.h"

class cArmyStatiscal : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cArmyStatiscal";
    cArmyStatiscal() { setName(COMPONENT_NAME); }

    void setHeroID(const std::string& armyId);

    enum Kind { PHYSICAL, MAGIC, HEALTH_LOST, HEALED };
    void setTatiscal(int value, int total, int kind);  // as its share of the total, too
};
