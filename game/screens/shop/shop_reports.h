// What the analytics hear of a purchase in the shop. It is made before the sale: it tells what the player
// had.
#pragma once

#include <string>

#include "game/rules/shop/sale.h"

class cShopReport {
public:
    explicit cShopReport(const cSale& sale);
    void send() const;

private:
    std::string _recruit, _event, _words, _spent, _item;
};
