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
    Vec2 findPlace() const;
};

// Plants a totem among the unit's friends, with one of three auras.
class cSkillCallTotem : public cHeroSkill {
public:
    void onLoaded() override;

private:
    void plant();
    Vec2 findPlace() const;
};

// Ties itself to the nearest wounded friend, stands beside it and heals it for a while.
class cSkillSpiritHealLink : public cHeroSkill {
public:
    void onLoaded() override;
    void update(float dt) override;

private:
    void playSkill();
    void standBeside(const cHero& friendly);
    void addBeam();
    void aimBeam();
    void endLink();

    Weak<cHero> _target;
    Weak<cNodeAction> _beam;
    bool _isLinked = false;
    float _healPerTick = 0, _tickTimer = 0, _linkTimer = 0;  // seconds
};
