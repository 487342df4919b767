// The player's boosts in a battle. One clock runs their time, while waves run and in all modes but the arena;
// as long as they have any, they work. The row of badges and the speed button only show it.
#pragma once

#include "engine/base/object.h"
#include "game/rules/boosts/power_up.h"

class cGameSpeedUI;
class cGameView;
class cListBoostStatusNode;
class cWindSpeedEffect;
class Node;

class BattleBoosts {
public:
    explicit BattleBoosts(cGameView& view) : _view(view) {}
    void init(const Node& screen);

    void prepareSpeed();      // before a battle against waves
    void show();              // what works now
    void onUpdate(float dt);  // while waves run
    void stop();              // the battle is decided
    void hide();              // its result comes

    bool isCastleInNeed() const;  // while it stands firm, no offer interrupts the battle
    void offer();                 // one of those that don't work now; it heals the castle, too
    void showWind(bool isFast);   // over the field
    cGameSpeedUI* getGameSpeedUI() const;

    cPowerUp _power;

private:
    void passTime(int seconds);
    void passFastTime(int seconds);

    cGameView& _view;
    Weak<cListBoostStatusNode> _badges;
    Weak<cGameSpeedUI> _speed;
    Weak<cWindSpeedEffect> _wind;
    float _clock = 0, _fastClock = 0;  // parts of a second that have not been taken off yet
};
