// The removal of ads, which the player can buy.
#pragma once

class cMisc {
public:
    static bool isRemoveAds();
    static void removeAds();
};
