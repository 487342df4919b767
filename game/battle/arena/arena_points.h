// The rank points that an arena battle brings or costs.
#pragma once

#include <string>

class cGameView;

struct ArenaPoints {
    int change = 0;
    std::string league;  // that can't be lost, and stopped the fall at `floor`; else empty
    int floor = 0;
};

// Books them, with the streaks and the player's power, and tells the server.
ArenaPoints payArena(const cGameView& battle, int result);
