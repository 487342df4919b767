// What rules must know of the battle that is being fought. The battle sets it.
#pragma once

struct RunningBattle {
    inline static bool isOn = false;
    inline static float enemyDamage = 1, enemyHealth = 1;  // factors
    inline static bool earnsExp = true;                    // for the player's armies
};
