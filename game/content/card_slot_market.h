// One of the salesman's slots: its offer, its price, and the whole purchase.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"
#include "game/content/unit_content.h"

class cCardSlotMarket : public Component {
public:
    void onAdd() override;
    void setSlotIdx(int slot) { _slot = slot; }
    void setGiftId(const std::string& gift,
                   const std::string& price);  // as tables write them; "" is sold out
    void buySlot();

    std::function<void(const cUnitContent&)>
        _callBackDetail;  // the player wants to know more about the offer
    std::function<void()> _callBackClick;

private:
    void showPrice(Node* card, const cUnitContent& price) const;
    void showInfo(const cUnitContent& gift);

    int _slot = 0;
    std::string _gift, _price;
};
