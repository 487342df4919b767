// Goods for a price: all shops sell through this. What is paid and what it brings are one step. The player is
// shown the goods afterwards, and has them whatever becomes of the shop's screen meanwhile.
#pragma once

#include <functional>
#include <string>

#include "game/rules/goods/list_unit_content.h"

struct cSale {
    using Callback = std::function<void(bool isSold)>;

    cUnitContent price;
    cListUnitContent goods;
    std::string seller;   // who keeps account of it, and what for: "black_market:3:1". See kSellers.
    std::string ad = {};  // an ad is the price: what it is reported as, "item_random"
    bool isAdLeftOut = false;

    // In the game's own goods it is done at once; the player is told when they don't suffice. For real money
    // see StoreOrders. What has gone meanwhile isn't sold, nor are cats that the player has. The callback
    // comes once the player is free to go on; where it needs a screen, it holds it weakly.
    void close(Callback closed = {}) const;

    bool isOnSale() const;  // false once it is gone

    // The store has been paid for it. Answers what the player has been given: who pays twice for what can be
    // had once gets diamonds for his money the second time.
    cListUnitContent deliver(const std::string& sku) const;
    void report(const std::string& sku) const;  // to the analytics

private:
    void showAd(Callback closed) const;
};
