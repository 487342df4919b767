// Strikes on one and the same unit make the next ones faster, and build up to two combos. The last blow of a
// combo hurts all around.
#pragma once

#include "game/battle/skills/hero_skill.h"
#include "game/ui/range_aoe.h"

class cSkillFury : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "skill_fury";

    cSkillFury() { setName(COMPONENT_NAME); }
    void setHeroTarget(const cHero* target);  // has been struck
    void resetCount() { _count = 0; }
    int getAtkSpdPercent() const;
    bool isCombo1() const { return _count > _numToCombo1 && _count <= _numToCombo2; }
    bool isCombo2() const { return _count > _numToCombo2; }
    void makeDamage(Vec2 point);  // to everybody there but the target

    void onLoaded() override;

private:
    int _lastTarget = -1, _count = 1;
    int _numToCombo1 = 0, _numToCombo2 = 0;
    cRangeAOE _splash;
};
