// The first scene, and the one to which a reload returns: behind the logo the game's data comes up.
#pragma once

#include "game/ui/scene.h"

class sLogo : public sScene {
public:
    static sLogo* create() { return make<sLogo>(); }
    bool init();
    void onEnter() override;
    void update(float seconds) override;

private:
    struct Trouble;
    void changeScene();
    bool tellTrouble();
    void tryAgain();
    void playWithRepaired();

    size_t _step = 0;  // of the start, the next one
};
