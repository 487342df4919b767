// Skills that begin by themselves when they are ready, and reach everybody in an area.
#pragma once

#include "game/battle/skills/asked_skills.h"

class cNodeAction;

// Strikes the ground: who is near is hurt and stunned.
class cSkillMinotaurStun : public cHeroSkill {
public:
    void onLoaded() override;

private:
    void strike();
};

// Bombs fall around an enemy in reach.
class cSkillCanonRain : public cHeroSkill {
public:
    void onLoaded() override;

private:
    void begin();
    void fire(Vec2 point);
};

// A cloud that hurts and poisons.
class cSkillPoison : public cHeroSkill {
public:
    void onLoaded() override;

private:
    void burst();
};

// All around must fight it for a while, and its armour throws back a part of what it stops.
class cSkillTauntCast : public cSkillTaunt {
public:
    void onLoaded() override;
    void update(float dt) override;
    void cancelSkill() override;
    bool isInTaunt() const override { return _timeLeft > 0; }

private:
    void begin();

    Weak<cNodeAction> _ring;
    float _timeLeft = 0;
};
