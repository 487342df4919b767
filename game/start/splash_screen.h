// Starts the long-lived parts of the game, and sends the player to the lobby, or a new one into the first
// battle.
#pragma once

#include "game/ui/scene.h"

class Preparation;

class sSplashScreen : public sScene {
public:
    static constexpr const char* VERSION = "0.6.8.0";

    static sSplashScreen* create() { return make<sSplashScreen>(); }
    sSplashScreen();
    ~sSplashScreen() override;
    bool init();
    void onEnter() override;

private:
    void loadToGame();

    Ref<Preparation> _preparation;
};
