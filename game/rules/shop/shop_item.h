// What the shop offers without the store: free packs, and eight deals that are drawn anew with each refresh.
#pragma once

#include <string>

#include "game/rules/goods/unit_content.h"

struct cSale;

// The object itself belongs to the player's profile.
class cShopItem {
public:
    static constexpr int SLOTS = 8;

    // --- The refresh, due some hours after the last one
    static void checkFreeShop();     // also opens slots that the player has reached since
    static int getTimeLeftRefesh();  // in seconds; 0 while the shop is locked

    // --- Free packs: one of each until the next refresh. Who gives one away clears its flag in the same
    // step; sales do it with the seller "shop_free:gold" ("diamond", "chest").
    static bool isFreeGold();
    static bool isFreeDiamond();
    static bool isFreeChest();
    static bool isFreeChestArmy();
    static void setFreeGold(bool isFree);
    static void setFreeDiamond(bool isFree);
    static void setFreeChest(bool isFree);
    static void setFreeChestArmy(bool isFree);
    static void boughtFreeChest();  // the player is reminded when the next one comes
    static void boughtFreeChestArmy();
    static cUnitContent getFreeChest();  // they take turns
    static cSale getFreeChestSale();

    // --- Deals
    static int getIdShopItem(int slot);    // the deal's place in the slot's table; -1 before the slot opens
    static int getLevelRequire(int slot);  // the stage that opens it
    static bool isBoughtItem(int slot);
    static void setBoughtRandomItem(int slot, bool isBought);
    static cSale getSale(int slot);  // worth what the player's level was at the last refresh

    // --- Other deals before their time: some for ads, then for diamonds. The first slot stays as it is.
    static void checkShopRandom(bool keepSlot0);
    static bool buyRefeshShop();  // for diamonds; the player is told when they don't suffice
    static int getRefeshPrice();
    static constexpr int MAX_ADS_REFESH = 3;
    static int getNumAdsRefesh();
    static void increaseNumAdsRefesh();

    // --- The shop's badge
    int isNotify() const;  // how much there is to look at
    void setSpecialOffer(bool isThere) { _hasSpecialOffer = isThere; }

    // --- For sales
    static bool isFreeOnSale(const std::string& pack);
    static void soldFree(const std::string& pack);
    static bool isDealOnSale(const std::string& slotAndDeal);
    static void soldDeal(const std::string& slotAndDeal);

private:
    bool _hasSpecialOffer = false;
};
