// What friends receive for as long as they stand around somebody.
#pragma once

#include "game/battle/skills/hero_skill.h"
#include "game/ui/range_aoe.h"

// Percent of damage or speed. Friends find it in cAuraSystem, by its name, while its unit is on the field.
class cSkillAura : public cHeroSkill {
public:
    cSkillAura() { setName("skill_aura"); }
    void loadData(std::string_view size, int value);  // size: half the width and height, "w,h"
    bool isInAura(const cHero* unit) const;           // never its own unit

    void onLoaded() override;
    void onEnter() override;
    void onExit() override;

private:
    void addLight();

    cRangeAOE _area;
    bool _isTalent = false;  // totems have a light of their own
    Weak<Node> _light;
};

class cSkillAuraDmg : public cSkillAura {
public:
    cSkillAuraDmg() { setName(CP_SKILL_AURA_DMG); }
};

class cSkillAuraAtkSpd : public cSkillAura {
public:
    cSkillAuraAtkSpd() { setName(CP_SKILL_AURA_SPD); }
};

// Health, once a second, around the place where it was loaded.
class cSkillAuraRecoverHP : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "skill_aura_recover_hp";

    cSkillAuraRecoverHP() { setName(COMPONENT_NAME); }
    void loadData(std::string_view size, int value);
    void update(float dt) override;

private:
    cRangeAOE _area;
    float _clock = 0;
};
