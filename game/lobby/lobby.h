// The hub of the game.
#pragma once

#include "game/core/scene.h"

class sLobby : public sScene {
public:
    static sLobby* create() { return make<sLobby>(); }
    bool init();
    void onEnter() override;
    void onExit() override;
};
