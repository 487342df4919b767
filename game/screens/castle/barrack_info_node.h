// The barracks: their level, what a training brings now and at the next one, and the upgrade.
#pragma once

#include "engine/scene/node.h"

class cBarrackInfoNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cBarrackInfoNode";
    cBarrackInfoNode() { setName(COMPONENT_NAME); }

    void refesh();
    void onAdd() override;

private:
    void upgrade();
    void askToSkip();  // who trains must come back first
};
