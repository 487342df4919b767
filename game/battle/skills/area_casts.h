// Skills that begin by themselves when they are ready, and reach everybody in an area.
#pragma once

#include "game/battle/skills/hero_skill.h"

class cRangeAOE;

// Strikes the ground: who is near its weapon is hurt and stunned. A stun ends it.
class cSkillMinotaurStun : public cHeroSkill {
public:
    void onLoaded() override;
    void cancelSkill() override;

private:
    void strike();
};

// Bombs fall around an enemy in reach.
class cSkillCanonRain : public cHeroSkill {
public:
    void onLoaded() override;

private:
    void begin();
    void callAttack(Vec2 target);
};

// A cloud that hurts and poisons once it has spread.
class cSkillPoison : public cHeroSkill {
public:
    void onLoaded() override;

private:
    void callPoison();
    void poison(const cRangeAOE& area);
};

// A strike on the ground that another skill may set off, at any point. It spares who flies.
class cSkillShockWave : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "cSkillShockWave";

    void playSkill(Vec2 point);
};
