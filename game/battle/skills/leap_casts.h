// Skills that bring a unit to its target in one stroke.
#pragma once

#include "game/battle/skills/asked_skills.h"

// Jumps, and shakes the ground where it lands. It is ready from the start.
class cSkillGrandSlam : public cHeroSkillLeap {
public:
    void onLoaded() override { reset(); }
    void reset() override { _countDown.elapsed = _countDown.duration; }
    bool leapTo(cHero* target) override;
};

// Out of hiding, through its target.
class cSkillAssasinDash : public cHeroSkillLeap {
public:
    bool leapTo(cHero* target) override;

private:
    void strike(cHero* target);
};
