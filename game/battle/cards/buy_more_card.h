// Stands in place of the next card when none is left, and brings more: for gold, or for an ad.
#pragma once

#include <functional>

#include "engine/widgets/widget.h"
#include "game/core/json.h"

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
    int _numBuyCard = 0;                    // sales for gold in this battle; each raises the price
    bool _freeBuy = false;                  // the next one costs nothing

private:
    void updatePrice();
    void watchAd();
    void showPaid();

    Weak<Node> _root;
    Weak<Widget> _touch;
    const ulo::Json* _prices = &ulo::Json::NOTHING;
    int _price = 0, _cards = 0;
};
