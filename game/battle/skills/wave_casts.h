// Skills that take the place of a strike, and send something over the field.
#pragma once

#include "game/battle/skills/asked_skills.h"

class cSkillSpiritWave : public cHeroSkillStrike {
public:
    bool hit(cHero* target, cStrike& strike) override;
};

// Splits the ground before the unit.
class cSkillBoundlessStrike : public cHeroSkillStrike {
public:
    bool hit(cHero* target, cStrike& strike) override;
};

// --- Each look of the elementalist has one of these. Its plain attacks burn or chill, too.
class cElementalSkill : public cHeroSkillStrike {
public:
    explicit cElementalSkill(const char* look) : _look(look) {}
    bool isActive() const override { return isOwn() && cHeroSkillStrike::isActive(); }

protected:
    bool isOwn() const;
    class cAttackWave* send(const char* layout, cHero* target, float speed);

private:
    const char* _look;
};

class cSkillChaosMeteor : public cElementalSkill {
public:
    cSkillChaosMeteor() : cElementalSkill("fire") {}
    bool hit(cHero* target, cStrike& strike) override;
    void mark(cAttack& attack) override;
};

class cSkillDeafeningBlast : public cElementalSkill {
public:
    cSkillDeafeningBlast() : cElementalSkill("ice") {}
    bool hit(cHero* target, cStrike& strike) override;
    void mark(cAttack& attack) override;
};

// Lightning that jumps on. It is ready from the start, and the unit strikes in no other way.
class cSkillElectroCast : public cSkillElectroSpirit {
public:
    void onLoaded() override { reset(); }
    void reset() override { _countDown.elapsed = _countDown.duration; }
    bool isPassive() const override;
    bool isActive() const override { return isPassive() && cSkillElectroSpirit::isActive(); }
    bool hit(cHero* target, cStrike& strike) override;
};

// Now and then a second, larger shot.
class cSkillDoubleCanonCast : public cSkillDoubleCanon {
public:
    void callAttack(cHero* target) override;
};
