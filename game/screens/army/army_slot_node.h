// A small card of an army: portrait, frame, class and level.
#pragma once

#include "engine/scene/node.h"

class cArmyData;

class cArmySlotNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cArmySlotNode";
    cArmySlotNode() { setName(COMPONENT_NAME); }

    void setArmyData(const cArmyData* army);
    void setVisible(bool isVisible) { owner()->setVisible(isVisible); }
};
