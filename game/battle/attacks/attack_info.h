// One hit on its way into a unit: how hard, by whom, and what it sets off there. A value, copied freely.
#pragma once

#include <string>

#include "game/battle/units/hero.h"

struct cAttackInfo {
    cAttackInfo() = default;
    cAttackInfo(int damage, cHero* attacker, bool ignoreArmor = false)
        : isIgnoreArmor(ignoreArmor), damage(damage), attacker(attacker) {}

    bool isNoProcs = false;         // the attacker's gems do nothing: chains and ticks must not start chains
    bool isCriticalNumber = false;  // its number is shown as a critical one
    bool isCheckMiss = true;        // the unit may dodge it
    bool isIgnoreArmor = false;
    bool isMagic = false;         // is never dodged, and leaves no splash
    bool isNoGetHitAnim = false;  // the unit doesn't flinch
    std::string hitEffect;        // the splash's layout; empty for the usual one
    float bounceForce = 0;        // 0 doesn't push
    Vec2 bounceDirection;         // (0, 0): away from the attacker
    int damage = 5;               // before armour
    Weak<cHero> attacker;         // null once it is long gone
};
