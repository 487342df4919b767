#include "game/battle/skills/cast.h"

#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/state_machine.h"

bool cast(cHeroSkill& skill, const std::string& anim, std::function<void()> hit) {
    auto* action = enterCast<cBehaviorAction>(*skill.hero(), STATE_SKILL);
    if (!action) return false;
    skill._countDown.isPaused = true;
    action->frameCallback = [&skill, hit = std::move(hit)] {
        skill._countDown.restart();
        hit();
    };
    action->exitCallback = [used = Weak(&skill)] {
        if (used) used->_countDown.isPaused = false;
    };
    action->playAnim(anim);
    return true;
}

void breakOff(cHeroSkill& skill) {
    if (!skill._countDown.isPaused) return;
    skill.hero()->getStateMachine()->removePriorityState(false);
    skill.endSkill();
}

int partOfDamage(cHero& caster, float percent) {
    return int(float(caster.getDamage()) * percent / 100);
}
