// The gifts that the lobby has for gift points.
#pragma once

#include "game/rules/goods/unit_content.h"

struct VictoryChest {
    static cUnitContent getNext();
    static bool claim();  // the next one, or all at once where many are due
};
