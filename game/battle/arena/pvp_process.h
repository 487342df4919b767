// The course of an arena battle: after two minutes everybody strikes twice as hard, then mana comes twice as
// fast, then no more cards, and in the end nobody has won.
#pragma once

#include <cstddef>

#include "engine/base/object.h"

class cEffectCountDown;
class cNodeAction;

class cPvPProcess {
public:
    cPvPProcess();
    void onUpdate(float dt);
    void stop();  // the battle is over

private:
    struct Moment {
        float time;  // seconds of the battle
        void (cPvPProcess::*happen)();
    };
    static const Moment kMoments[];

    void countDown();
    void doubleDamage();
    void announceMana();
    void doubleMana();
    void announceLastCards();
    void takeCards();
    void countLastSeconds();
    void endBattle();

    void showSecondsLeft();

    Weak<cNodeAction> _secondsLeft, _suddenDeath;
    Weak<cEffectCountDown> _countDown;
    size_t _next = 0;
    float _elapsed = 0;
};
