// What the shop offers without the store: its free packs come back with time.
#pragma once

class cShopItem {
public:
    static void checkFreeShop() {}  // the shop has no free packs yet
};
