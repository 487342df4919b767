// Skills that bring help to the unit's side.
#pragma once

#include "game/battle/skills/asked_skills.h"

class cNodeAction;

// Calls the dead out of the ground.
class cHeroSkillSummon : public cHeroSkill {
public:
    void onLoaded() override;

private:
    void callWarriors();
};

// Plants a totem among the unit's friends, with one of three auras.
class cSkillCallTotem : public cHeroSkill {
public:
    void onLoaded() override;

private:
    void plant();
    Vec2 findPlace() const;
};

// Ties itself to a wounded friend, and heals it as long as the beam holds.
class cSkillSpiritHealLink : public cHeroSkill {
public:
    void onLoaded() override;
    void update(float dt) override;
    void cancelSkill() override;

private:
    void begin();
    void showBeam();

    Weak<cHero> _target;
    Weak<cNodeAction> _beam;
    float _linkLeft = 0, _sinceTick = 0;
};
