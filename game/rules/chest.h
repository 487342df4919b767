// Chests and gifts by their ids in the tables: how they look, and what comes out of them. See cChestSystem
// for the contents of chests.
#pragma once

#include <optional>
#include <string>

#include "game/content/unit_content.h"

class cChest {
public:
    explicit cChest(std::string id) : _id(std::move(id)) {}
    std::string getIcon() const;
    std::string getChestOpenIcon() const;

private:
    std::string _id;
};

// Brings recruits.
class cChestArmy {
public:
    explicit cChestArmy(const cUnitContent& content) : _id(content.getId()) {}
    std::string getUrlAnim() const;  // its layout, with the animation "idle"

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
