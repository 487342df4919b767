// What a unit's damage, speed and strikes ask of skills that have more to say than a value. Each skill's own
// class derives from the one here.
#pragma once

#include "game/battle/skills/hero_skill.h"

class cAttack;

// --- Asked when the unit is hit
class cSkillNinjaMiss : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "skill_ninja_miss";
    virtual void playEffect() = 0;                           // it dodges
    int getCurDamageCrit() const { return _curDamageCrit; }  // percent, for the strike after the dodge
    void setCurDamageCrit(int percent) { _curDamageCrit = percent; }

private:
    int _curDamageCrit = 0;
};

class cSkillTaunt : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "skill_taunt";
    virtual bool isInTaunt() const = 0;
};

// --- Asked on its way to a target
inline constexpr const char* kAssasinDash = "skill_assasin_dash";

// Brings the unit there at once.
class cHeroSkillLeap : public cHeroSkill {
public:
    virtual bool leapTo(cHero* target) = 0;  // false: not now, or not from here
};

// --- Asked for each of its strikes
// What skills add to a hit that is about to happen.
struct cStrike {
    int bonus = 0;  // percent of the damage
    float bounceForce = 0;
    std::optional<cShakeStats> shake;
};

// Turns a strike into its own: the unit plays its "skill" animation.
class cHeroSkillStrike : public cHeroSkill {
public:
    virtual bool isReadyFor(const cHero* /*target*/) const { return isActive(); }
    virtual bool begin(cHero* /*target*/) { return false; }  // true: it plays the whole strike by itself
    virtual bool hit(cHero* target, cStrike& strike) = 0;    // true: it has hit in its own way
    virtual void mark(cAttack& /*attack*/) {}                // every attack: fire, ice
};

class cSkillElectroSpirit : public cHeroSkillStrike {
public:
    static constexpr const char* COMPONENT_NAME = "skill_electro_spirit";
    virtual bool isPassive() const = 0;
};

class cSkillDoubleCanon : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "skill_canon_double";
    virtual bool callAttack(cHero* target) = 0;  // false: not this time
};
