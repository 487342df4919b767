// Gifts of which one is drawn, the more often the greater its amount in the table.
#pragma once

#include <string>

#include "game/content/unit_content.h"

class cGiftGroupRandom {
public:
    explicit cGiftGroupRandom(std::string id) : _id(std::move(id)) {}
    cUnitContent getGift(int amount) const;  // so many of the drawn one; invalid for an unknown group

private:
    std::string _id;
};
