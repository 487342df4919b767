// A longer first battle, with weak zombies from the beginning: it also teaches how to attack. No stage brings
// it.
#pragma once

#include "game/lessons/battle_tutorial.h"

class cTutorialControl2 : public BattleTutorial {
public:
    void addTask() override;

private:
    void explainAtSlot(int slot, const char* textKey);
    void teachAttack();
};
