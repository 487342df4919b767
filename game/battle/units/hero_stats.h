// What a unit's army gives it, read once when the unit is loaded (cHero::loadStats). What changes these
// numbers in battle is added by the unit's own getters.
#pragma once

#include <string>

#include "game/ui/range_aoe.h"

struct HeroStats {
    int damageRange = 0, damageMelee = 0;
    float rangeAttack = 0, rangeMelee = 0;  // 0 for who has no such attack
    float rangeVision = 0;
    int rangeBlind = 0;                              // who is nearer than this can't be attacked
    cRangeAOE area;                                  // of its blows
    float attackSpeed = 0, attackSpeedLimit = 0.4f;  // the limit: least seconds between two strikes
    float speed = 0.75f;                             // a step
    int armor = 0, armorMagic = 0;
    float magicRegen = 0;  // of the magic pool, once a second
    int critPercent = 0, missRatio = 0, lifeSteal = 0;
    float bounceForce = 0;  // of its hits
    int blockKnock = 0;     // taken from the force of hits on it
    bool isHitAndRun = false, isIgnoreGetHit = false;
    std::string dieToRebornArmy;  // rises where it died; empty for none
};
