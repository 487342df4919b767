// The boosts that work in this battle, in a row over the field.
#pragma once

#include <vector>

#include "engine/scene/node.h"
#include "game/rules/boosts/item_boost.h"

class cBoostNodeStatus;
class cNodeAction;

class cListBoostStatusNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cListBoostStatusNode";

    cListBoostStatusNode() { setName(COMPONENT_NAME); }
    void onAdd() override;  // hidden

    void show(const std::vector<cItemBoost>& boosts);  // with the time that each has left
    void setDesc(int index);                           // tells for a while what that boost does

private:
    void refesh();
    void addBadge(const cItemBoost& boost);

    std::vector<cItemBoost> _boosts;
    std::vector<cBoostNodeStatus*> _badges;  // live with their nodes in _listItems
    Weak<Node> _listItems;
    Weak<cNodeAction> _detail;
};
