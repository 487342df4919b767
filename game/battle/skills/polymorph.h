// Turns the nearest enemy in reach into a sheep.
#pragma once

#include "game/battle/skills/hero_skill.h"

class cSkillPolymorph : public cHeroSkill {
public:
    void onLoaded() override;

private:
    void makePolymorph();
    cHero* findTarget() const;
    void makeSheepEnemy(cHero* target);
};
