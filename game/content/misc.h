// Special goods.
#pragma once

class cMisc {
public:
    static bool isRemoveAds();  // the player has bought the removal of ads
    static void removeAds();
};
