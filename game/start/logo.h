// The first scene, and the one to which a reload returns: behind the logo the game's data comes up.
#pragma once

#include "game/ui/scene.h"

class sLogo : public sScene {
public:
    static sLogo* create() { return make<sLogo>(); }
    bool init();
    void onEnter() override;

private:
    void changeScene();
    bool tellTrouble();
};
