#include "game/battle/skills/cast.h"

#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/units/character_obj.h"
#include "game/battle/view/team.h"

bool cast(cHeroSkill& skill, const std::string& anim, std::function<void()> hit) {
    cHero* unit = skill.hero();
    auto* action = unit->setPriorityState<cBehaviorAction>(STATE_SKILL);
    if (!action) return false;
    skill._countDown.isPaused = true;
    action->frameCallback = std::move(hit);
    action->exitCallback = [used = Weak(&skill)] {
        if (used) used->endSkill();
    };
    action->playAnim(anim);
    return true;
}

void forEachEnemyIn(const cRangeAOE& area, const cHero& caster, const std::function<void(cHero&)>& reach) {
    caster.enemies().forEachHero([&](cHero& enemy) {
        if (enemy.isCanTarget() && enemy.isInRangeAOE(area)) reach(enemy);
    });
}

int partOfDamage(cHero& caster, float percent) {
    return int(float(caster.getDamage()) * percent / 100);
}
