#include "game/battle/skills/low_health.h"

#include <algorithm>

#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/behavior_attack.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/skills/cast.h"
#include "game/battle/skills/status_effect.h"
#include "game/ui/node_action.h"

// --- Recovery

void cSkillRecoverLowHealth::onAdd() {
    cHeroSkill::onAdd();
    _effect = addStatusEffect(hero(), "armies/heal_frankenstein.csb", 0.375f);
}

void cSkillRecoverLowHealth::onLoaded() {
    _countDown.duration = _countDown.elapsed = getValue("time_count_down");
}

void cSkillRecoverLowHealth::update(float dt) {
    cHeroSkill::update(dt);
    if (_isRecovering)
        recover(dt);
    else if (isNeeded())
        playCast(*hero(), "skill", [this] { begin(); });
}

bool cSkillRecoverLowHealth::isNeeded() const {
    int percent = int(hero()->getHealth()) * 100 / std::max(hero()->getMaxHealth(), 1);
    auto* minds = hero()->getStateMachine();
    return isActive() && percent < int(getValue("per_hp_to_recover")) && minds && !minds->getPriorityState();
}

// It counts anew while it heals.
void cSkillRecoverLowHealth::begin() {
    _countDown.restart();
    _isRecovering = true;
    _sinceHeal = 0;
    _left = getValue("time_effect");
    _effect->setVisible(true);
}

void cSkillRecoverLowHealth::recover(float dt) {
    if (_left <= 0) {
        _isRecovering = false;
        _effect->setVisible(false);
        return;
    }
    _left -= dt;
    _sinceHeal += dt;
    if (_sinceHeal < 1) return;
    _sinceHeal = 0;
    hero()->recoverHealth(float(int(getValue("hp_recover_secs"))), false, nullptr);
}

// --- Rage

void cSkillRage::setActive(bool active) {
    _isActive = active;
    hero()->setSubState(cHero::SUB_RAGE, active);
}

static cBehaviorAttack* strikeOf(const cHero& unit) {
    return dynamic_cast<cBehaviorAttack*>(unit.getCurState());
}

void cSkillRage::onGetHit() {
    if (_isActive || hero()->getHealthPercent() > _healthToRage) return;
    auto* strike = strikeOf(*hero());
    _target = strike ? strike->getHeroTarget() : nullptr;
    auto* roar = enterCast<cBehaviorAction>(*hero(), STATE_SKILL);
    setActive(roar);
    if (!roar) return;
    roar->endCallback = [this] {  // striking has begun anew, and would look for somebody else
        auto* again = strikeOf(*hero());
        if (_target && again) again->setHeroTarget(_target);
    };
    roar->playAnim("rage");
}
