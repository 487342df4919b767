// The expeditions: who goes where with the air ship, and what comes back.
#pragma once

#include "game/ui/dialogs/page.h"

class cNodeAirShip;

class cDialogRaid : public Page {
public:
    cDialogRaid() : Page({.banner = true}) {}
    bool init();
    void onEnter() override;
    void onExit() override;

    void loadRaids();  // all as the rules have it; cats that were only chosen are free again

private:
    void bringNearer();

    Weak<cNodeAirShip> _airShip;
};
