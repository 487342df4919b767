// What a caster does for a friend as soon as it is ready and somebody needs it.
#pragma once

#include "game/battle/skills/hero_skill.h"

// A shield for the weakest who has none.
class cHeroSkillBuffShield : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "talent_sorcerer_magicshield";

    cHeroSkillBuffShield() { setName(COMPONENT_NAME); }
    void onLoaded() override;
    void buffShield();

private:
    cHero* findWeakest() const;
    void giveShield();

    Weak<cHero> _target;
};

// Heals the nearest one who is wounded.
class cSkillHealInstant : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "talent_cleric_dealDamageWhenBuff";

    cSkillHealInstant() { setName(COMPONENT_NAME); }
    void onLoaded() override;
    void healInstant();

private:
    void heal();
};
