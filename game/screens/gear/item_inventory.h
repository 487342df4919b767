// A cell of the bag: one thing that can be tapped.
#pragma once

#include <functional>

#include "game/screens/goods/raid_gift_node.h"

class cItemInventory : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cItemInventory";
    cItemInventory() { setName(COMPONENT_NAME); }
    static cItemInventory* createItemInventory();  // on a node of its own, which the caller adds

    void loadGift(const cUnitContent& gift);
    void loadEquip(const cEquipment& piece);
    std::function<void(const cUnitContent&)> _callBackTouch;

    void onAdd() override;

private:
    cRaidGiftNode* cell() const;

    cUnitContent _item;
};
