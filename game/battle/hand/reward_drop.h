// A reward that lies on the battlefield where an enemy died, and collects itself after a while.
#pragma once

#include "engine/scene/node.h"
#include "game/content/unit_content.h"

class cNodeAction;

class cRewardDrop : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cRewardDrop";
    static cRewardDrop* createReward(const cUnitContent& reward);  // on a node of its own

    cRewardDrop() { setName(COMPONENT_NAME); }
    bool collect();  // false when it has been, or can't be

    void onAdd() override;
    void onExit() override;  // the player gets it, also when the battle ends before

private:
    cUnitContent _reward;
    Weak<Node> _coins;
    Weak<cNodeAction> _render;
    bool _isCollected = false, _isGranted = false;
};
