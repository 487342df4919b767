// The gear in the player's bag; what armies wear is not in it.
#pragma once

#include "game/core/singleton.h"

class cListEquipment : public DroppedAtReload {
public:
    int getCurNum(int kind, int position) const;
    // The best piece in the bag that is better than the one at this position; -1 where there is none.
    int getBestEquip(int position, int kind) const;
};
