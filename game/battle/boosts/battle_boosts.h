// What the player's boosts do in a battle: the row of badges, the speed button with its wind, and the offers
// of more.
#pragma once

#include "engine/base/object.h"

class cGameSpeedUI;
class cGameView;
class cListBoostStatusNode;
class cWindSpeedEffect;
class Node;

class BattleBoosts {
public:
    explicit BattleBoosts(cGameView& view) : _view(view) {}
    void init(const Node& screen);

    void prepareSpeed();  // before a battle against waves
    void show();          // what works now
    void start();         // their time begins to run
    void stop();          // the battle is decided
    void leave();         // and its result comes: what is left of them is saved

    void passTime(float dt) { _played += dt; }
    void charge();               // with the time that has been played since the last call
    void offer();                // one of those that don't work now; it heals the castle, too
    void showWind(bool isFast);  // over the field
    cGameSpeedUI* getGameSpeedUI() const;

private:
    cGameView& _view;
    Weak<cListBoostStatusNode> _badges;
    Weak<cGameSpeedUI> _speed;
    Weak<cWindSpeedEffect> _wind;
    float _played = 0;  // seconds
};
