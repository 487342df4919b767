// What the lobby has to know for its own ads.
#pragma once

struct cAdsLobby {
    inline static bool _isFirstEnter = true;  // no battle has ended since the start
    inline static bool _isAdsLobby = false;   // one has, since the last ad
};
