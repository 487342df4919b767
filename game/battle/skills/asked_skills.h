// What a unit's damage, speed and strikes ask of skills that have more to say than a value. Each skill's own
// class derives from the one here.
#pragma once

#include "game/battle/skills/hero_skill.h"
#include "game/battle/units/bounce_effect.h"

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

class cHeroSkillShield : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "SkillBuffShield";
    virtual int getHit(int damage) = 0;  // what goes through
    virtual int getShield() const = 0;   // what is left of it; 0 while it is not active
};

class cHeroSkillDieBuffDamage : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "talent_sword_buffdamage";
    virtual void checkBuffDamage(cHero* dead, int team) = 0;
};

// Enraged by wounds, once.
class cSkillRage : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "skill_rage";
    virtual void onGetHit() = 0;
};

// --- Asked when it hits somebody
class cHeroSkillStackDamage : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "talent_axe_damagelasthit";
    virtual void active() = 0;  // it has killed
    virtual float getStack() const = 0;
};

class cTalentIncreaseSpeedWhenHit : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "talent_sword_increaseas";
    virtual int getAtkSpeedIncrease() const = 0;
};

class cTalentReduceSpeedWhenGetHit : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "talent_sword_decreaseas";
    virtual int getAtkSpdReduce() const = 0;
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
    virtual bool begin(cHero* /*target*/) { return false; }      // true: it plays the whole strike by itself
    virtual bool hit(cHero* target, cStrike& strike) = 0;        // true: it has hit in its own way
    virtual void mark(cAttack& /*attack*/, bool /*isSkill*/) {}  // every attack: fire, ice, sudden death
};

class cSkillElectroSpirit : public cHeroSkillStrike {
public:
    static constexpr const char* COMPONENT_NAME = "skill_electro_spirit";
    virtual bool isPassive() const = 0;
};

class cSkillBounce : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "talent_axe_bounce";
    virtual Ref<cBounceEffect> getBounceEffect() = 0;  // lets the shot fly on; null when its roll fails
};

class cSkillDoubleShot : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "talent_ranger_doublehit";
    virtual int getPercentDamage() = 0;  // of the second shot; 0 for none
};

class cSkillDoubleCanon : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "skill_canon_double";
    virtual void callAttack(cHero* target) = 0;
};

// Strikes on one and the same unit build up to two combos.
class cSkillFury : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "skill_fury";
    virtual int getAtkSpdPercent() const = 0;
    virtual std::string getCombo() const = 0;  // "combo1", "combo2", or none
    virtual void countStrike(cHero* target) = 0;
    virtual void resetCount() = 0;            // after the last blow of a combo
    virtual void makeDamage(Vec2 point) = 0;  // that one, to all around
};

// --- Asked by those who stand near it
class cSkillAura : public cHeroSkill {
public:
    virtual bool isInAura(const cHero* unit) const = 0;
};
