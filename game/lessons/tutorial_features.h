// First steps in what the player has just reached. Each gives what the first time takes, once.
#pragma once

#include "game/lessons/lobby_tutorial.h"

class cTutorialForge : public LobbyTutorial {
public:
    void addTask() override;
    void finish() override { mark("ShowTutForge", 0); }
};

class cTutorialUpSpell : public LobbyTutorial {
public:
    void addTask() override;
    void finish() override { mark("ShowTutSpell", 0); }
};

// The gifts of the player's own level.
class cTutorialExpGift : public LobbyTutorial {
public:
    static bool isDue();

    void addTask() override;
    void finish() override;
};
