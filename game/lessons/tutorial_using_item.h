// The first campaign battle to which the player brings items: once four enemies have come, everything waits
// until one is used.
#pragma once

#include "game/lessons/battle_tutorial.h"

class cGPItemList;

class cTutorialUsingItem : public BattleTutorial {
public:
    static bool isDue(const cGameView& battle);

    void addDialogComponent(Node* screen) override;
    void addTask() override;
    void init() override {}  // the battle begins as usual
    void leave() override;

private:
    void startTutorial();
    void follow();  // the finger: to the items, and on to where the chosen one helps
    void point();
    void pointAtItem();
    void pointAtTarget();
    void endTut();

    Weak<cGPItemList> _items;
    Weak<Node> _pointsAt;  // the item or an enemy; null while nobody is to be seen
};
