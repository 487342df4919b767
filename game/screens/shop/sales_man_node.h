// The salesman on the map. A bubble shows what he has left, one thing after the other.
#pragma once

#include <string>
#include <vector>

#include "game/ui/node_action.h"

class cSalesManNode : public Component {
public:
    void loadGiftEffect();  // begins anew with what is not sold
    void playAnimShowGift(size_t index);

    void onAdd() override;

private:
    Weak<cNodeAction> _anim, _boxAnim;
    std::vector<std::string> _gifts;  // as tables write them
    size_t _current = 0;
};
