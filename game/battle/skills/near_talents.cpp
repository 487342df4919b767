#include "game/battle/skills/near_talents.h"

#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/hero_skill_duration.h"
#include "game/battle/units/hero.h"

static bool isWithin(const cHeroSkill& talent, const cHero& centre, const cHero& unit) {
    return int(unit.getDistance(&centre)) <= int(talent.getValue("radius"));
}

void cHeroSkillDieBuffDamage::checkBuffDamage(cHero* dead, int team) {
    int bonus = int(getValue("attribute_bonusdamage"));
    int seconds = int(getValue("attribute_duration"));
    for (cHero* unit : battle().getTeam(team).getListHero())
        if (unit != dead && unit->isCanTarget() && isWithin(*this, *dead, *unit))
            cHeroSkillDuration::give(*unit, STATUS_BUFF_DAMAGE, bonus, float(seconds));
}

void cHeroSkillDecreaseArmor::update(float dt) {
    cHeroSkill::update(dt);
    for (cHero* enemy : hero()->enemies().getListHero())
        if (enemy->isCanTarget() && isWithin(*this, *hero(), *enemy))
            cHeroSkillDuration::give(*enemy, STATUS_REDUCE_ARMOR, getValue(), 1);
}

void cHeroSkillHPRegen::update(float dt) {
    cHeroSkill::update(dt);
    for (cHero* unit : hero()->friends().getListHero())
        if (unit->isAvailable() && isWithin(*this, *hero(), *unit))
            unit->recoverHealth(float(getValue()) * dt, false, nullptr);
}
