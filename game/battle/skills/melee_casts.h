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

// Holds its target, strikes it blow by blow, and throws it at its friends with the last one.
class cSkillMultiAttack : public cHeroSkillStrike {
public:
    static constexpr const char* COMPONENT_NAME = "skill_multi_attack";

    cSkillMultiAttack() { setName(COMPONENT_NAME); }
    bool isReadyFor(const cHero* target) const override;
    bool begin(cHero* target) override;
    bool hit(cHero*, cStrike&) override { return false; }

private:
    void strike(bool isLast);
    void throwAway(cHero& unit) const;
    void letGo();

    Weak<cHero> _target;  // held at this moment
};

// Escapes a hit: a log stays in its place, and its next strike is harder.
class cSkillNinjaDodge : public cSkillNinjaMiss {
public:
    void playEffect() override;

private:
    void appear();
    Vec2 stepAway() const;
};
