// One of the salesman's four goods, with its price.
#pragma once

#include <string>

#include "engine/scene/node.h"
#include "game/rules/goods/unit_content.h"

class cCardSlotMarket : public Component {
public:
    void setSlotIdx(int slot) { _slot = slot; }
    void setGiftId(const std::string& gift, const std::string& price);  // both empty once it is sold out
    void buySlot();

    void onAdd() override;

private:
    void showGift();
    void showPrice();

    int _slot = 0;
    cUnitContent _gift, _price;
};
