// Skills of those who fight close by.
#pragma once

#include "game/battle/skills/asked_skills.h"

// A row of blows, one after the other.
class cSkillSamuraiCombo : public cHeroSkillStrike {
public:
    bool isReadyFor(const cHero* target) const override;
    bool begin(cHero* target) override;
    bool hit(cHero*, cStrike&) override { return false; }
};

// Escapes a hit: a log stays in its place, and its next strike is harder.
class cSkillNinjaDodge : public cSkillNinjaMiss {
public:
    void playEffect() override;

private:
    void appear();
    Vec2 stepAway() const;
};
