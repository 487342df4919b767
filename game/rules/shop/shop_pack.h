// The packs that the shop always has: gold, chests, crystals and diamonds.
#pragma once

#include <string>

#include "game/core/json.h"

struct cSale;

class cShopPack {
public:
    cShopPack(std::string list, int index) : _list(std::move(list)), _index(index) {}

    cSale getSale() const;         // without goods where the list has no such pack
    bool isFirstPurchase() const;  // of diamonds, which are doubled then

    // --- For sales
    static int getDiamondsFor(float dollars);           // what the packs would bring for that money
    static void soldChest(const std::string& index);    // another chest takes its place
    static void soldDiamond(const std::string& index);  // "2", or "2:first"

    const ulo::Json& record() const;  // of the chest whose turn it is, where several share a place

private:
    cSale getDiamondSale() const;

    std::string _list;
    int _index;
};
