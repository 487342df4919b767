// A gift for rank points in the arena. Where a league begins, its medal stands on the way.
#pragma once

#include "game/screens/gifts/track_list.h"

class cRankGift : public TrackRow {
protected:
    void drawStep() override;
};
