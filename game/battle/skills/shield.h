// A bubble that takes damage in place of its unit until it bursts.
#pragma once

#include "game/battle/skills/hero_skill.h"

class cNodeAction;

class cHeroSkillShield : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "SkillBuffShield";

    cHeroSkillShield() { setName(COMPONENT_NAME); }
    void setShield(int points);  // in place of those that it has
    int getShield() const { return _isActive ? _points : 0; }
    int getHit(int damage);  // what goes through
    bool getIsActive() const { return _isActive; }
    void setIsActive(bool active) { _isActive = active; }

    void onAdd() override;

private:
    int _points = 0;
    bool _isActive = false;
    Weak<cNodeAction> _bubble;
};
