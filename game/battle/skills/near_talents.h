// Talents that help or weaken whoever is near their unit.
#pragma once

#include "game/battle/skills/hit_talents.h"

// Its death makes friends stronger for a while.
class cHeroSkillDieBuffDamage : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "talent_sword_buffdamage";

    cHeroSkillDieBuffDamage() { setName(COMPONENT_NAME); }
    void checkBuffDamage(cHero* dead, int team);
};

// Enemies have less armour for as long as they stay.
class cHeroSkillDecreaseArmor : public cNumberTalent {
public:
    static constexpr const char* COMPONENT_NAME = "talent_priest_decreasearmor";

    cHeroSkillDecreaseArmor() : cNumberTalent(COMPONENT_NAME, "armor") {}
    void update(float dt) override;
};

// Friends get so much health a second, and so does the unit itself.
class cHeroSkillHPRegen : public cNumberTalent {
public:
    static constexpr const char* COMPONENT_NAME = "talent_priest_hpregen";

    cHeroSkillHPRegen() : cNumberTalent(COMPONENT_NAME, "health") {}
    void update(float dt) override;
};
