// Shows a chest of recruits by its own animated layout, in place of all that its node holds.
#pragma once

#include "engine/scene/node.h"

class cUnitContent;

class cChestArmyNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cChestArmyNode";
    cChestArmyNode() { setName(COMPONENT_NAME); }

    void setGift(const cUnitContent& chest) { draw(owner(), chest); }
    static void draw(Node* place, const cUnitContent& chest);
};
