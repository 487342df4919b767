// Each look of the elementalist has a skill of its own. The other two never get ready.
#pragma once

#include "game/battle/skills/asked_skills.h"

class cAttackRolling;

// Fire or ice that rolls over the field. The unit's plain attacks burn or chill, too.
class cRollingSkill : public cHeroSkillStrike {
public:
    void onLoaded() override { reset(); }
    void reset() override { _countDown.isPaused = !isPassive(); }
    bool isActive() const override { return isPassive() && cHeroSkillStrike::isActive(); }
    bool isPassive() const;  // it is the look's own

protected:
    explicit cRollingSkill(const char* look) : _look(look) {}
    void send(cAttackRolling& attack, cHero* target, float speed);

private:
    const char* const _look;
};

class cSkillChaosMeteor : public cRollingSkill {
public:
    cSkillChaosMeteor() : cRollingSkill("fire") {}
    bool hit(cHero* target, cStrike& strike) override;
    void mark(cAttack& attack) override;

private:
    int getBurnDamage() const;
};

class cSkillDeafeningBlast : public cRollingSkill {
public:
    cSkillDeafeningBlast() : cRollingSkill("ice") {}
    bool hit(cHero* target, cStrike& strike) override;
    void mark(cAttack& attack) override;
};

// Lightning that jumps on. It is ready from the start, and the unit strikes in no other way.
class cSkillElectroCast : public cSkillElectroSpirit {
public:
    void onLoaded() override { reset(); }
    void reset() override;
    bool isPassive() const override;
    bool isActive() const override { return isPassive() && cSkillElectroSpirit::isActive(); }
    bool hit(cHero* target, cStrike& strike) override;
};
