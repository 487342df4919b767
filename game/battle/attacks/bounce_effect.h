// Lets a shot fly on from whom it has hit to the next ones. It rides on the attack.
#pragma once

#include <vector>

#include "game/battle/units/hero.h"

class cBounceEffect : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "bounce_effect_cp";

    cBounceEffect() { setName(COMPONENT_NAME); }
    void addHero(cHero* hero) { _heroesBounced.push_back(hero); }  // first who threw it
    bool isBounced(const cHero* hero) const;
    bool isBouncedAll() const { return int(_heroesBounced.size()) > numTarget; }
    cHero* findNext(const cTeam& enemies, Vec2 from, const cHero* struck) const;  // the nearest, or null
    int getDamage() const;  // for the one who was added last

    int damage = 0;  // of the attack itself
    int radius = 0, numTarget = 0;
    int percentDamage = 0, percentReduce = 0;  // for the first, and less for each further one

private:
    std::vector<Weak<cHero>> _heroesBounced;
};
