// The boosts that work in this battle, in a row over the field. Rebuilding the row is also what makes them
// work: see cPowerUp.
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

    void refesh();
    void playTime();  // the badges count down, also new ones; at the end of one its boost ends
    void stopTime();
    void setDesc(int index);  // tells for a while what that boost does

private:
    void addBadge(const cItemBoost& boost);

    std::vector<cItemBoost> _boosts;
    std::vector<cBoostNodeStatus*> _badges;  // live with their nodes in _listItems
    Weak<Node> _listItems;
    Weak<cNodeAction> _detail;
    bool _isCounting = false;
};
