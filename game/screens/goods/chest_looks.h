// How chests are drawn wherever a reward is shown.
#pragma once

#include <string>

#include "engine/scene/node.h"
#include "game/rules/goods/unit_content.h"

void drawChest(Node* node, const std::string& id);  // closed, and now and then ajar
void drawArmyChest(Node* node,
                   const cUnitContent& chest);  // of recruits, in place of all that the node holds

class cChestArmyNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cChestArmyNode";
    cChestArmyNode() { setName(COMPONENT_NAME); }

    void setGift(const cUnitContent& chest) { drawArmyChest(owner(), chest); }
};
