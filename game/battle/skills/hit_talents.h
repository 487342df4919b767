// Talents with one number, which is their value. The hit that the unit deals or takes asks for it.
#pragma once

#include "game/battle/skills/hero_skill.h"

class cNumberTalent : public cHeroSkill {
public:
    void onLoaded() override { setValue(int(getValue(_attribute))); }

protected:
    cNumberTalent(const char* name, const char* attribute) : _attribute(attribute) { setName(name); }

private:
    const char* const _attribute;
};

// --- The unit hits
class cTalentIgnoreArmor : public cNumberTalent {
public:
    static constexpr const char* COMPONENT_NAME = "talent_archer_ignorearmor";
    cTalentIgnoreArmor() : cNumberTalent(COMPONENT_NAME, "percent") {}  // of its hits
};

// Fells who has no more than so many percent of health, again and again if it has no count-down.
class cHeroSkillOneShot : public cNumberTalent {
public:
    static constexpr const char* COMPONENT_NAME = "talent_axe_chop";
    cHeroSkillOneShot() : cNumberTalent(COMPONENT_NAME, "percent_hp") {}
    bool isActive() const override { return _countDown.elapsed >= _countDown.duration; }
};

// Kills at once who has no more than so many percent of health.
class cSkillInstaneKill : public cNumberTalent {
public:
    static constexpr const char* COMPONENT_NAME = "skill_instane_kill";
    cSkillInstaneKill() : cNumberTalent(COMPONENT_NAME, "percent_hp") {}
};

class cTalentIncreaseSpeedWhenHit : public cNumberTalent {
public:
    static constexpr const char* COMPONENT_NAME = "talent_sword_increaseas";
    cTalentIncreaseSpeedWhenHit() : cNumberTalent(COMPONENT_NAME, "speed_attack") {}
    int getAtkSpeedIncrease() const { return getValue(); }
    void setAtkSpeedIncrease(int speed) { setValue(speed); }
};

class cTalentReduceSpeedWhenGetHit : public cNumberTalent {
public:
    static constexpr const char* COMPONENT_NAME = "talent_sword_decreaseas";
    cTalentReduceSpeedWhenGetHit() : cNumberTalent(COMPONENT_NAME, "speed_attack") {}
    int getAtkSpdReduce() const { return getValue(); }
    void setAtkSpdReduce(int speed) { setValue(speed); }
};

// --- It kills
class cHeroSkillStackDamage : public cNumberTalent {
public:
    static constexpr const char* COMPONENT_NAME = "talent_axe_damagelasthit";
    cHeroSkillStackDamage() : cNumberTalent(COMPONENT_NAME, "damage") {}
    void active() { _stack += float(getValue()); }
    float getStack() const { return _stack; }  // added to its damage

private:
    float _stack = 0;
};

class cTalentRecoverHealthLastHit : public cNumberTalent {
public:
    static constexpr const char* COMPONENT_NAME = "talent_HPRecoverLastHit";
    cTalentRecoverHealthLastHit() : cNumberTalent(COMPONENT_NAME, "health") {}
};

// --- It is hit
class cTalentBlockDamage : public cNumberTalent {
public:
    static constexpr const char* COMPONENT_NAME = "talent_archer_blockdamage";
    cTalentBlockDamage() : cNumberTalent(COMPONENT_NAME, "percent") {}
};
