// The season's event: what the player has gathered for it.
#pragma once

#include <string>

#include "game/core/singleton.h"

class cEventSeason : public DroppedAtReload {
public:
    int getMaterial(const std::string& id) const;
    void addMaterial(const std::string& id, int count);
};
