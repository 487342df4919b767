// How far the player has come in the campaign, by location, and the gifts for it.
#pragma once

#include <string>

#include "game/core/singleton.h"

class cLocationMap : public DroppedAtReload {
public:
    int getCurStage(int location) const;  // stages won, which is also the next one to play
    void setCurStage(int location, int stage);
    int winStage(int location);  // on to the next one; the gift points that it brings
    void catchUpSlots();         // on the field, that a newer table gives for stages already won
    int getBestEndless(int location) const;
    void setBestEndless(int location, int round);

    // --- Gifts for stages won: first those of a fixed row, then any of a second one
    int getCurGiftIdx(int location) const;    // gifts claimed
    int getStageGetGift(int location) const;  // the next one is due at so many stages
    bool isCanClaimGift(int location) const;
    std::string getGifts(int location) const;  // the next one, as tables write it
    void claimGift(int location);              // it has been granted; the next one is drawn

    // Gift points of battles, until the lobby has shown them.
    enum Source { NOTHING = -1, STAGE_WON, NEW_ROUNDS };
    int _winSource = NOTHING, _winPoints = 0;
};
