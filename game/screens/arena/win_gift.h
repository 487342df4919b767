// A tier of the gifts for battles won in the arena, and the plate with its number.
#pragma once

#include "game/screens/gifts/track_list.h"

class cWinGift : public TrackRow {
public:
    static void drawTier(Node* node, const char* label, int tier);  // tiers count from 1

protected:
    void drawStep() override;
    bool isSpecial(bool ofPass) const override;
};
