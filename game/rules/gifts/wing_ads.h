// The gift that the lobby gives for an ad. It grows with the campaign, and changes each time.
#pragma once

#include "game/core/singleton.h"
#include "game/rules/goods/unit_content.h"

class cWingAds : public DroppedAtReload {
public:
    void checkAds();  // a gift that nobody wants gives way to another one after a while
    cUnitContent getUnitContent() const;
    cUnitContent showAds();  // grants it, and tells what the player has got. The next one comes after a pause
    int checkPause();        // seconds that are left of it; the first begins now

private:
    void drawNext();

    int _index = 0;        // of the gift, in the table
    int _windowStart = 0;  // game time
};
