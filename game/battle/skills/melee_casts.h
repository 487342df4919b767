// Skills of those who fight close by.
#pragma once

#include <vector>

#include "game/battle/skills/asked_skills.h"

// Several blows in one movement, at certain frames of it. A stun ends them.
class cSkillBlows : public cHeroSkillStrike {
public:
    bool isReadyFor(const cHero* target) const override;  // no castle
    bool begin(cHero* target) override;
    bool hit(cHero*, cStrike&) override { return false; }
    void cancelSkill() override;

protected:
    explicit cSkillBlows(const char* anim) : _anim(anim) {}
    virtual std::vector<int> getFrames() const = 0;
    virtual void strike(bool isLast) = 0;
    virtual void onStateExit() = 0;  // however it ends

    Weak<cHero> _target;
    const char* const _anim;

private:
    bool _isCasting = false;
};

class cSkillSamuraiCombo : public cSkillBlows {
public:
    cSkillSamuraiCombo() : cSkillBlows("combo") {}

private:
    std::vector<int> getFrames() const override;
    void strike(bool isLast) override;
    void onStateExit() override { _countDown.restart(); }
};

// Holds its target in place, and throws it back with the last blow: whom it flies into is hurt and stunned,
// too.
class cSkillMultiAttack : public cSkillBlows {
public:
    cSkillMultiAttack() : cSkillBlows("special_atk") {}
    bool begin(cHero* target) override;

private:
    std::vector<int> getFrames() const override;
    void strike(bool isLast) override;
    void onStateExit() override;
    void throwBack();

    bool _isHolding = false;
};

// Escapes a hit: a log stays in its place, and its next strike is harder.
class cSkillNinjaDodge : public cSkillNinjaMiss {
public:
    bool isActive() const override;
    void playEffect() override;

private:
    void appear();
    Vec2 stepAway() const;
};
