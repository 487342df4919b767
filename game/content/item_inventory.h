// A cell of the player's bag: one thing that can be tapped.
#pragma once

#include <functional>

#include "engine/scene/node.h"
#include "game/content/unit_content.h"

class cEquipment;
class cRaidGiftNode2;

class cItemInventory : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cItemInventory";

    static cItemInventory* createItemInventory();  // with its layout, which is its owner
    cItemInventory() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void loadGift(const cUnitContent& item);
    void loadEquip(const cEquipment& piece);  // with how many the player has
    std::function<void(const cUnitContent&)> _callBackClick;

private:
    cRaidGiftNode2& cell() const;

    cUnitContent _item;
};
