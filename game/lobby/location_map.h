// How far the player has come in the campaign, by location.
#pragma once

#include "game/core/singleton.h"

class cLocationMap {
public:
    int getCurStage(int location) const;  // stages won, which is also the next one to play
    void winStage(int location);          // on to the next one
    int getBestEndless(int location) const;
};
