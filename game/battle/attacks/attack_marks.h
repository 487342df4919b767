// What skills add to a single attack. A mark rides on the attack as a component, and counts where it hits.
#pragma once

#include "engine/scene/component.h"

class cHero;
class cHeroSkill;

// Kills the weak at once, and hits others harder.
class cOneShotInfo : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cOneShotInfo";
    cOneShotInfo() { setName(COMPONENT_NAME); }

    void load(const cHeroSkill& skill);
    bool kills(const cHero& unit) const;

    int percentOneShot = 0;  // of health: who has no more than this dies
    int damagePercent = 0;   // added for the others
};

// Hits harder, and throws splinters on those around.
class cBrokenStone : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cBrokenStone";
    cBrokenStone() { setName(COMPONENT_NAME); }

    void load(const cHeroSkill& skill);  // onto its attack, whose area it sets, too

    int damagePercent = 0;     // added for the target
    int damageAoePercent = 0;  // what the others get of it
};

class cBurnAtkInfo : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cBurnAtkInfo";
    cBurnAtkInfo() { setName(COMPONENT_NAME); }

    int damage = 0, maxHealthPercent = 0;  // of a tick: the sum of both
    float duration = 0;
};

class cIceAtkInfo : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cIceAtkInfo";
    cIceAtkInfo() { setName(COMPONENT_NAME); }

    int slowMovingPercent = 0;
    float duration = 0;
};
