// A trap: thrown ahead, it lies there and waits. It snaps on the first who steps on it, or after a while by
// itself, and hurts all around on the ground. Castles don't step on traps, and aren't hurt.
#pragma once

#include "game/battle/attacks/attack_curve.h"

class cAttackTrap : public cAttackCurve {
public:
    void loadProjectFly(const ulo::Json& attackType) override;
    void onUpdate(float dt) override;

private:
    enum State { FLYING, LANDING, READY, SPRINGING, ENDED };

    void fly(float dt);
    void trapOpening();
    void trapReady();
    void spring();
    void trapEnd();
    void attackAOE();
    void attackHero(cHero& unit);
    template <class Call>
    void forEachIn(cRangeAOE& area, Call call);
    void count(int by);
    void play(const char* animation, std::function<void()> then);

    State _trapState = FLYING;
    std::string _shadow, _trapId;
    cRangeAOE _rangeCollision;  // who steps in there is caught
    Weak<cHero> _caughtHero;
    float _timeLeft = 0;  // seconds that it still waits
};
