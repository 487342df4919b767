// The hub of the game.
#pragma once

#include "game/core/scene.h"

class sLobby : public sScene {
public:
    static sLobby* create() { return make<sLobby>(); }
    bool init();
    void onEnter() override;
    void onExit() override;

    static bool isInTutorial() { return false; }  // there are no tutorials yet
    void checkSyncAccount();                      // sends the save to the server
    static void showLayout(bool isShown);  // pages that fill the screen hide it; each of them for itself

    inline static int _lastSyncAccount = 0;  // game time
    enum DefaultDialog { NONE = -1, CHALLENGES };
    inline static int _defaultDialog = NONE;  // opens when the player comes back

private:
    void showNews();

    int _pagesOver = 0;
};
