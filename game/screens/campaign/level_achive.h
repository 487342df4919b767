// Announces over a stage of the campaign what winning it unlocks.
#pragma once

#include <string>

#include "engine/scene/node.h"

class cLevelAchive : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cLevelAchive";
    static constexpr const char* NODE_NAME = "level_achive";
    static cLevelAchive* createNode();  // on a node of its own

    cLevelAchive() { setName(COMPONENT_NAME); }
    void setTexture(const std::string& picture, float y, float scale);  // cut to a circle
    void hideArrow();
};
