#include "game/battle/skills/cast.h"

#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/state_machine.h"

bool isFreeToCast(const cHero& unit) {
    bool isHeld = unit.isSubState(cHero::SUB_STUNNED) || unit.isSubState(cHero::SUB_FROZEN);
    const cStateMachine* minds = unit.getStateMachine();
    return !isHeld && unit.isAvailable() && minds && !minds->getPriorityState();
}

cBehaviorAction* playCast(cHero& unit, const std::string& anim, std::function<void()> hit) {
    auto* action = enterCast<cBehaviorAction>(unit, STATE_SKILL);
    if (!action) return nullptr;
    action->frameCallback = std::move(hit);
    action->playAnim(anim);
    return action;
}

bool cast(cHeroSkill& skill, const std::string& anim, std::function<void()> hit) {
    auto* action = playCast(*skill.hero(), anim, [&skill, hit = std::move(hit)] {
        skill._countDown.restart();
        hit();
    });
    if (!action) return false;
    skill._countDown.isPaused = true;
    action->exitCallback = [used = Weak(&skill)] {
        if (used) used->_countDown.isPaused = false;
    };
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
