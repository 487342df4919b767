// A reward that lies on the battlefield where an enemy died. It is the player's when it is collected.
#pragma once

#include <functional>

#include "engine/scene/node.h"
#include "game/battle/loot/collect_touch.h"
#include "game/rules/goods/unit_content.h"

class cNodeAction;

class cRewardDrop : public cCollectTouch {
public:
    static constexpr const char* COMPONENT_NAME = "cRewardDrop";
    static cRewardDrop* createReward(const cUnitContent& reward);  // on a node of its own

    cRewardDrop();
    bool collect() override;
    std::function<void()> _callBackGranted;

    void onAdd() override;

private:
    void setReward(const cUnitContent& reward);

    cUnitContent _reward;
    Weak<Node> _coins, _shadow;
    Weak<cNodeAction> _render;
    bool _isCollected = false;
};
