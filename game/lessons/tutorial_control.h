// The first battle: place two cats, merge them, merge two cards, and merge a card into a cat. The enemies
// wait until all of it is done.
#pragma once

#include "game/lessons/battle_tutorial.h"

class cTutorialControl : public BattleTutorial {
public:
    void addDialogComponent(Node* screen) override;
    void addTask() override;
};
