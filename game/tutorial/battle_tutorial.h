// What the lessons of a battle share: they hold it still, allow one gesture at a time, and show that one.
#pragma once

#include <functional>
#include <string>

#include "engine/base/geometry.h"
#include "engine/base/object.h"
#include "game/core/tutorial_gp.h"

class Node;
class ShadowLayer;
class cGameView;
class cHeroBarList;
class cTextDesc;

class BattleTutorial : public cTutorialGP {
public:
    void addDialogComponent(Node* screen) override;
    void leave() override;  // nothing of it is seen any more

protected:
    // Nobody reports this: a lesson that waits for it spares the player all other tips until the battle ends.
    static constexpr int kEndOfBattle = 11;

    using Act = std::function<void()>;
    void addStep(int event, Act start, Act done = {});

    // --- On the screen. Points are of the world.
    void addGuide();  // the bubble is a cat's, who stands at the right
    void showInfo(const char* textKey);
    void showInfo(const char* textKey, Vec2 at, int corner);  // for the corners see cTextDesc
    void hideInfo();
    void setLight(Vec2 at, float radius);  // the field around it is dimmed
    void hideLight();
    static constexpr int kOverAll = 99999;  // drawn above the whole screen
    void showHandMove(Vec2 from, Vec2 to);  // in place of the one before
    void removeHand();

    // --- The battle
    static cGameView& view();
    static cHeroBarList& hand();
    static Vec2 posSlot(int slot);      // in the world
    static void holdBattle(bool hold);  // units, waves and mana
    static void allowCard(int slot);    // no other one can be picked, and none with -1
    void finish();                      // all goes on as usual

    static constexpr Vec2 kNowhere{9999, 9999};  // a card that may only be let go there stays in the hand

    Weak<ShadowLayer> _shadow;

private:
    Weak<Node> _screen, _handMove;
    Weak<cTextDesc> _info;
};
