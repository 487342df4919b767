// How cats become stronger: by points that each new level brings, and by cards for their skills.
#pragma once

#include "game/lessons/lobby_tutorial.h"

class cTutorialUpgradeArmy : public LobbyTutorial {
public:
    static bool isDue();  // a cat has reached a new level, and its points aren't spent yet

    void addTask() override;
    void finish() override;  // the player's own level is next
};

class cTutUpgradeSkill : public LobbyTutorial {
public:
    static bool isDue();  // the first skill of the first cat can be upgraded

    void addTask() override;
    void finish() override { mark("ShowTutUpgradeSkill", 2); }
};
