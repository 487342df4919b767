// The gifts of one of the player's levels.
#pragma once

#include "game/screens/gifts/track_list.h"

class cLevelGiftNode : public TrackRow {
protected:
    void drawStep() override;
};
