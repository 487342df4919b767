// Strikes with several hits each. Those on one and the same unit build up to combos, whose last blow hurts
// all around.
#pragma once

#include "game/battle/behaviours/behavior_attack.h"

class cSkillFury;

class cBehaviorAtkFury : public cBehaviorAttack {
public:
    using cBehaviorAttack::cBehaviorAttack;

    void onStateEnter() override { _isInAction = false; }  // goes on with its target
    void invoke(std::string_view event, cHero* other) override;

private:
    void makeDecicion() override;
    std::string chooseStrike();
    void strike(const std::string& action);
    cAttack* hit(int percent);
    void hitLast();
    void strikeDone(bool wasCombo);
    cSkillFury* countingSkill() const;  // null while it strikes a castle
};
