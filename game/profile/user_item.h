// The battle items that the player owns.
#pragma once

#include <string>

#include "game/core/singleton.h"

class cUserItem : public DroppedAtReload {
public:
    int getLevelItem(const std::string& id) const;
};
