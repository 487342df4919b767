// The expeditions of the air ship.
#pragma once

#include "game/core/singleton.h"

class cRaidSystem : public DroppedAtReload {
public:
    void loadRaid() {}     // there are no missions yet
    void checkNotify() {}  // the badge of those that have come back
};
