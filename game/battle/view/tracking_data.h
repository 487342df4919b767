// What each army did in the running battle.
#pragma once

#include "game/core/singleton.h"

class cTrackingData {
public:
    void clear() {}  // nobody fights yet
};
