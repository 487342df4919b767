// What the lessons of a battle share: the waves wait, one gesture at a time is allowed, and a hand shows it.
#pragma once

#include <functional>
#include <string>

#include "engine/base/geometry.h"
#include "engine/base/object.h"
#include "game/ui/tutorial_gp.h"

class Node;
class ShadowLayer;
class cDialogTips;
class cGameView;
class cHero;
class cHeroBarList;
class cTextDesc;
class cTutorialHand;

class BattleTutorial : public cTutorialGP {
public:
    void addDialogComponent(Node* screen) override;
    void init() override;   // nothing comes, and no card can be used
    void leave() override;  // nothing of the lesson is seen any more

protected:
    using Act = std::function<void()>;
    void addStep(int event, Act start, Act done = {});
    void finish();    // the battle goes on as usual
    void endWaves();  // the same, but who defeats all that are there has won

    // --- Gestures that the player is asked for. The units stand still meanwhile; points are of the field at
    // its design size.
    void teachPlacing(int slot, Vec2 point, float light = 100);
    void teachMergingCards();  // the first one into the second one
    void teachMergingUnits(cHero* dragged, cHero* into);
    void teachMergingInto(cHero* unit);  // the second card
    void letFight();                     // until an enemy falls

    // --- What there is to work with
    static void dealCards(const char* first, const char* second, const char* next);  // null for any
    static void setNextCard(const char* army);
    static cHero* addUnit(const char* army, int star, Vec2 point);
    static cHero* addEnemy(const char* army, Vec2 point, float health = 1);  // of its full health
    // One of the player's units. If it has fallen meanwhile, another comes.
    static cHero* needUnit(const char* army, int star, const cHero* besides = nullptr);

    // --- On the screen. Points are of the world.
    void addGuide();  // the bubble is a cat's, who stands at the right
    enum Corner { TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT };
    void showInfo(const char* textKey);
    void showInfo(const char* textKey, Vec2 at, Corner tail);
    void hideInfo();
    void setLight(Vec2 at, float radius);   // all around it is dimmed
    void showHandMove(Vec2 from, Vec2 to);  // in place of the one before
    void addPointer();                      // a hand that lets no finger go elsewhere
    static cDialogTips* openTip();          // TASK_TIP_CLOSED tells when it goes
    void onceSeen(Act act);                 // when the player has seen what came of a merge
    static Vec2 posSlot(int slot);
    static Vec2 posBody(const cHero* unit);
    static constexpr int kOverAll = 99999;  // drawn above the whole screen

    static cHeroBarList& hand();
    static void holdWaves(bool hold);
    static void allowCard(int slot);  // no other one can be picked, and none with -1

    Weak<ShadowLayer> _shadow;
    Weak<cTutorialHand> _pointer;

private:
    void removeHand();

    Weak<Node> _screen, _handMove;
    Weak<cTextDesc> _info;
    Weak<cHero> _keptInPlace;
};
