// The second battle, for who has not found the speed button in the first one: once four enemies have come,
// everything waits until the player presses it.
#pragma once

#include "game/lessons/battle_tutorial.h"

class cTutorialGameSpeed : public BattleTutorial {
public:
    static constexpr const char* MARK = "ShowTutUsingGameSpd";  // in db_misc
    enum Mark { PENDING = 1, SHOWN };

    void addDialogComponent(Node* screen) override;
    void addTask() override;
    void init() override {}  // the battle begins as usual

private:
    void pointAtButton();
    void goOn();
    void setShown();  // and nothing of it follows
    static void allowMenu(bool allow);
};
