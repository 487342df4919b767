// Chests and gifts by their ids in the tables. See cChestSystem for what comes out of them.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "game/rules/goods/unit_content.h"

struct cSale;

class cChest {
public:
    explicit cChest(std::string id) : _id(std::move(id)) {}
    std::string getName() const;
    std::string getIcon() const;
    std::string getChestOpenIcon() const;
    std::string getCard() const;               // the frame that it is sold in
    int getNumSlot() const;                    // rewards that are drawn by rarity
    std::array<int, 4> getRarityList() const;  // how likely each rarity is, as weights
    int getRarity() const;                     // of the chest itself: 0 to 2
    void acquire() const;                      // opens one
    // What so many of them hold.
    std::vector<cUnitContent> draw(int count, bool isDoubled) const;

private:
    std::string _id;
};

// Brings recruits and what they need.
class cChestArmy {
public:
    explicit cChestArmy(std::string id) : _id(std::move(id)) {}
    explicit cChestArmy(const cUnitContent& content) : _id(content.getId()) {}
    explicit cChestArmy(int position) { setChest(position); }
    void setChest(int position);  // in the table

    std::string getName() const;
    std::string getUrlAnim() const;     // its layout, with the animation "idle"
    std::string getUrlBuyAnim() const;  // the same for the shop
    std::string getCard() const;        // the frame that it is sold in
    int getNumSlot() const;
    cUnitContent getGift() const;  // the chest as a reward

    // --- In the shop
    bool isFree() const;  // once until the shop refreshes
    cUnitContent getPrice() const;
    cSale getSale() const;  // of one chest, with what is in it
    static bool isOnSale(const std::string& id);
    static void sold(const std::string& id);

private:
    std::string _id;
};

// One of several gifts, by chance.
class cGiftGroupRandom {
public:
    explicit cGiftGroupRandom(std::string id) : _id(std::move(id)) {}
    std::optional<cUnitContent> getGift(int amount) const;  // so many of it

private:
    std::string _id;
};
