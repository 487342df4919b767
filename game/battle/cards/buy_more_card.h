// Stands in place of the next card when none is left, and brings more: for gold, or for an ad.
#pragma once

#include <functional>

#include "engine/widgets/widget.h"
#include "game/battle/deck/card_sale.h"

class cBuyMoreCard : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cBuyMoreCard";

    cBuyMoreCard() { setName(COMPONENT_NAME); }
    void onAdd() override;  // sells for gold

    void setSlotAds();  // for ads from now on
    void setNoneBuy();  // sells nothing
    void setVisible(bool visible);
    bool buySlot();  // for gold; false when there is too little, and the player is told

    std::function<void(int)> _callBackBuy;  // with how many cards there are now

private:
    void updatePrice();
    void watchAd();
    void showPaid(int price);

    Weak<Node> _root;
    Weak<Widget> _touch;
    CardSale _sale;
};
