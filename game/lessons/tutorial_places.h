// First steps in the places that the campaign opens, and with the first gem.
#pragma once

#include "game/lessons/lobby_tutorial.h"

// The free deal, this time without an ad.
class cTutorialShop : public LobbyTutorial {
public:
    void addTask() override;
    void finish() override { mark("StartShowTutShop", 0); }
};

class cTutorialBarrack : public LobbyTutorial {
public:
    static bool isDue();

    void addTask() override;
    void finish() override { mark("StartShowTutBarrack", 0); }
};

// A boost, this time without an ad.
class cTutorialBoost : public LobbyTutorial {
public:
    void addTask() override;
    void finish() override { mark("StartShowTutBoost", 0); }
    void onExit() override;
};

// Comes with the first gem for which one of the team has a place.
class cTutUsingGem : public LobbyTutorial {
public:
    static bool isDue();

    void addTask() override;
    void finish() override { mark("ShowTutUsingGem", 2); }
};
