// Talents that make some of a unit's strikes better: harder, stunning, bouncing, or double.
#pragma once

#include "game/battle/skills/asked_skills.h"

class cBounceEffect;

class cSkillCrit : public cHeroSkillStrike {
public:
    static constexpr const char* COMPONENT_NAME = "talent_sword_crit";

    cSkillCrit() { setName(COMPONENT_NAME); }
    int active();  // percent of damage more; 0 when its roll fails, and it may roll again
    bool hit(cHero* target, cStrike& strike) override;

private:
    void showQuake() const;
};

class cSkillStun : public cHeroSkillStrike {
public:
    static constexpr const char* COMPONENT_NAME = "talent_tank_stun";

    cSkillStun() { setName(COMPONENT_NAME); }
    int playSkill(cHero* target);                         // percent of damage more
    bool isReadyFor(const cHero* target) const override;  // no castle
    bool hit(cHero* target, cStrike& strike) override;
};

class cSkillBounce : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "talent_axe_bounce";

    cSkillBounce() { setName(COMPONENT_NAME); }
    Ref<cBounceEffect> getBounceEffect();  // lets the shot fly on; null when its roll fails
};

class cSkillDoubleShot : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "talent_ranger_doublehit";

    cSkillDoubleShot() { setName(COMPONENT_NAME); }
    int getPercentDamage() const;  // of the second shot; 0 for none
};
