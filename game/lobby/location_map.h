// How far the player has come in the campaign, by location.
#pragma once

#include "game/core/singleton.h"

class cLocationMap : public DroppedAtReload {
public:
    int getCurStage(int location) const;  // stages won, which is also the next one to play
    void winStage(int location);          // on to the next one, which brings a gift point
    int getBestEndless(int location) const;
    void setBestEndless(int location, int round);

    // Gift points of the last battle, until the lobby has shown them.
    enum Source { NOTHING = -1, STAGE_WON, NEW_ROUNDS };
    int _winSource = NOTHING, _winPoints = 0;
};
