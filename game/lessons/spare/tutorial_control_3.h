// Another first battle: merge two cards, place one, and merge two cats, each between two fights. No stage
// brings it.
#pragma once

#include "game/lessons/battle_tutorial.h"

class cTutorialControl3 : public BattleTutorial {
public:
    void addTask() override;
};
