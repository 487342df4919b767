// What a unit receives from its own side.
#pragma once

#include "game/battle/skills/hero_skill_duration.h"

// Heals once a second, for the unit's whole life.
class cSkillGetHeal : public cHeroSkillDuration {
public:
    static constexpr const char* COMPONENT_NAME = "skill_get_heal";

    cSkillGetHeal() { setName(COMPONENT_NAME); }
    void setHealthRegen(float health) { _regen = health; }
    void update(float dt) override;

private:
    float _regen = 0, _clock = 0;
};

// Every unit has one: it finds out in which auras of its side the unit stands.
class cSkillGetAura : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "skill_get_aura";

    cSkillGetAura() { setName(COMPONENT_NAME); }
    int getDamagePercent() const { return _damagePercent; }
    int getAtkSpdPercent() const { return _atkSpdPercent; }
    void update(float dt) override;

private:
    int _damagePercent = 0, _atkSpdPercent = 0;
};

// The attack speed that talents add and take. It never expires.
class cHeroBuffAtkSpd : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "SkillBuffAtkSpeed";

    cHeroBuffAtkSpd() { setName(COMPONENT_NAME); }
    int getAtkSpeedBuff() const { return _buff; }
    void setAtkSpeedBuff(int buff) { _buff = buff; }

private:
    int _buff = 0;
};
