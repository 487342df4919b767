// What the player's boosts multiply in a battle. A factor counts only above 1.
#pragma once

struct cPowerUp {
    float getAtkDamage() const { return atkDamage; }
    float getAtkDamageAll() const { return atkDamageAll; }
    float getHP() const { return health; }
    float getAtkSpd() const { return atkSpeed; }
    void reset() { *this = {}; }

    static float times(float factor, float value) { return factor > 1 ? factor * value : value; }

    float atkDamage = 0, atkDamageAll = 0;  // the latter of both teams
    float health = 0;                       // and armour
    float atkSpeed = 0;                     // and walking
    float gold = 0;                         // of killed enemies
};
