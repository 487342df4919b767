// Stands in for the maker's SDK, so that all of the game can be played at home: videos are over at once, the
// store takes no money, and everybody can sign in.
#pragma once

#include "engine/services/scripted_bridge.h"

class SampleSdk : public ScriptedBridge {
public:
    explicit SampleSdk(bool isOnline);

private:
    void addAds();
    void addStore();
    void addAccount();

    bool _isSignedIn = false;
};
