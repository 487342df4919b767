// A row of the achievements: the goal, its gift, and a button that claims it once it is reached.
#pragma once

#include "engine/scene/node.h"
#include "game/rules/quests/achievement.h"

class cAchievementNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cAchievementNode";
    cAchievementNode() { setName(COMPONENT_NAME); }
    static cAchievementNode* createNode();  // on a node of its own, which the caller adds

    void setScale(float scale);  // also the size that lists arrange it by
    void setAchievement(const cAchievement& achievement);
};
