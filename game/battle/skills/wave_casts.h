// Skills that take the place of a strike and reach beyond the target, and the second shot after one.
#pragma once

#include <set>

#include "game/battle/skills/asked_skills.h"

class cSkillSpiritWave : public cHeroSkillStrike {
public:
    bool hit(cHero* target, cStrike& strike) override;
};

// Stuns who stands before the unit; three more slashes spare those, and reach the others.
class cSkillBoundlessStrike : public cHeroSkillStrike {
public:
    bool hit(cHero* target, cStrike& strike) override;

private:
    std::set<int> strike();  // the numbers of those whom it hits
};

// Now and then a second, larger shot.
class cSkillDoubleCanonCast : public cSkillDoubleCanon {
public:
    bool callAttack(cHero* target) override;
};
