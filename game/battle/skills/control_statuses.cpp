#include "game/battle/skills/control_statuses.h"

#include <algorithm>

#include "game/battle/attacks/attack_info.h"
#include "game/battle/behaviours/behavior_bounce.h"
#include "game/battle/behaviours/behavior_move_to_attack.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/status_effect.h"
#include "game/ui/colours.h"
#include "game/ui/figures/character_obj.h"

// --- Stun

void cHeroSkillGetStun::onAdd() {
    cHeroSkill::onAdd();
    _strike = addStatusEffect(hero(), "armies/cat_sword_caster_thunder.csb");
    _stun = addHeadEffect(hero(), "armies/cat_sword_caster_stun.csb");
}

void cHeroSkillGetStun::setDuration(float seconds) {
    setTime(std::max(_timeLeft, seconds));
    hero()->setSubState(cHero::SUB_STUNNED, true);
}

void cHeroSkillGetStun::playAnim(bool strike) {
    hero()->cancelSkill();
    setSpeedUp(battle().getGameSpeed());
    if (strike) {
        _strike->setVisible(true);
        _strike->playActionNoLoop("show", [this] {
            _strike->setVisible(false);
            if (isActive()) showStun();
        });
    } else {
        showStun();
    }
    stopUnit();
}

void cHeroSkillGetStun::showStun() {
    _stun->setVisible(true);
    _stun->playActionLoop("idle");
    hero()->checkForceVisibleAssasin();
}

// A skill that it is playing ends with its animation.
void cHeroSkillGetStun::stopUnit() {
    if (hero()->getCurStateName() == STATE_IDLE)
        hero()->getCurState()->invoke(EVENT_FIRST_DROP, nullptr);
    else
        hero()->setStateBehavior(STATE_IDLE);
    if (cCharacterObj* rig = hero()->getAnim()) rig->getEyes()->playActionNoLoop("die");
}

void cHeroSkillGetStun::setSpeedUp(float factor) {
    _strike->setSpeedUp(factor);
    _stun->setSpeedUp(factor);
}

void cHeroSkillGetStun::reset() {
    cHeroSkillDuration::reset();
    _strike->setVisible(false);
    _stun->setVisible(false);
    bool wasStunned = hero()->isSubState(cHero::SUB_STUNNED);
    hero()->setSubState(cHero::SUB_STUNNED, false);
    cCharacterObj* rig = hero()->getAnim();
    if (!rig) return;
    rig->getEyes()->playActionLoop("idle");
    if (auto* state = hero()->getCurState(); state && wasStunned) state->comeRound();
}

// --- Freeze

void cGetFreeze::onEnter() {
    if (_effect) return;
    _effect = addStatusEffect(hero(), "item/freeze_effect.csb");
    setVisible(false);
}

void cGetFreeze::setTimeEffect(float seconds) {
    if (!isFrozen()) {
        setVisible(true);
        _effect->setVisible(true);
        _effect->playActionContinue("on", "idle");
        hero()->setSubState(cHero::SUB_FROZEN, true);
        if (Node* body = hero()->getHeroMarker()) body->pauseTree();
    }
    _time = std::max(_time, seconds);
}

void cGetFreeze::onUpdate(float dt) {
    if (!isFrozen()) return;
    _time -= dt;
    if (_time <= 0) hideEffect();
}

void cGetFreeze::hideEffect() {
    _time = 0;
    hero()->setSubState(cHero::SUB_FROZEN, false);
    if (Node* body = hero()->getHeroMarker()) body->resumeTree();
    _effect->playActionNoLoop("off", [this] {
        _effect->setVisible(false);
        setVisible(false);
    });
}

// --- Knock-back that stuns

void cGetBounceStun::setBounce(cHero* attacker, float stunTime, int damage, float push, float duration) {
    _attacker = attacker;
    _stunTime = stunTime;
    _damage = damage;
    _push = push;
    _elapsed = 0;
    _duration = duration;
    _hit.clear();
    _isEnable = true;
}

void cGetBounceStun::update(float dt) {
    if (!_isEnable || _elapsed >= _duration) return;
    auto* unit = static_cast<cHero*>(owner());
    unit->friends().forEachHero([this](cHero& other) { getHitEnemy(&other); });
    if (cCastle* castle = unit->friends().getCastle()) getHitEnemy(castle);

    _elapsed += dt;
    bool hasLanded = unit->getBounce() && !unit->getBounce()->isActive();
    if (_elapsed < _duration && !hasLanded) return;
    _isEnable = false;
    unit->getStunSkill(_stunTime, false);
}

void cGetBounceStun::getHitEnemy(cHero* other) {
    constexpr int kReach = 79;
    bool wasHit = std::any_of(_hit.begin(), _hit.end(), [&](auto& hit) { return hit.get() == other; });
    if (wasHit || other == owner() || !other->isCanTarget() || other->isFlying()) return;
    if (int(other->getDistance(static_cast<cHero*>(owner()))) > kReach) return;

    _hit.push_back(other);
    cAttackInfo info(_damage, _attacker);
    if (!other->isHeartObj()) {
        info.bounceForce = _push;
        other->getStunSkill(_stunTime, false);
    }
    other->getHit(info, false);
}

// --- Taunt

void cGetTaunt::onAdd() {
    cHeroSkill::onAdd();
    _effect = addHeadEffect(hero(), "armies/army_cat_crusader_get_taunt.csb");
}

void cGetTaunt::playTaunt(cHero* taunter) {
    _taunter = taunter;
    _effect->setVisible(true);
    if (auto* move = hero()->setStateBehavior<cBehaviorMoveToAttack>(STATE_MOVE_TO_ATTACK))
        move->setHeroTarget(taunter);
}

cHero* cGetTaunt::getTaunter() const {
    return _taunter && _taunter->isAvailable() ? _taunter.get() : nullptr;
}

void cGetTaunt::update(float) {
    if (_effect->isVisible() && !getTaunter()) reset();
}

void cGetTaunt::reset() {
    _taunter = nullptr;
    _effect->setVisible(false);
}

void cGetTaunt::endSkill() {
    cHeroSkill::endSkill();
    reset();
}

// --- Slows

template <class Slow>
static void slowDown(cHero* unit, int percent, float seconds) {
    if (seconds > 0 && unit->isCanTarget()) unit->obtain<Slow>()->setSlow(percent, seconds);
}

void cGetSlow::update(float dt) {
    if (!_slows.isEmpty()) apply(std::min(_slows.update(dt), 100), dt);
}

void cGetSlow::reset() {
    _slows.clear();
    apply(0, 0);
}

void cGetSlowMove::createGetSlowMove(cHero* unit, int percent, float seconds) {
    slowDown<cGetSlowMove>(unit, percent, seconds);
}

void cGetSlowMove::apply(int percent, float dt) {
    constexpr float kFootprints = 5, kSlowest = 0.1f;  // seconds; speed of its animations
    hero()->setPercentSlow(percent);
    hero()->setSpeedUpDefault(std::max(1 - float(percent) / 100, kSlowest));  // each strike sets it, too
    hero()->setColorMask(percent ? colours::kCold : colours::kNothing);
    _effectTimer = percent ? _effectTimer + dt : 0;
    if (_effectTimer <= kFootprints) return;
    _effectTimer = 0;
    if (!hero()->isFlying())
        battle().addEffectForeground(hero()->position(), "Effect/slow_effect_on_land.csb", 0.5f);
}

void cGetSlowAtkSpd::createGetSlowMove(cHero* unit, int percent, float seconds) {
    slowDown<cGetSlowAtkSpd>(unit, percent, seconds);
}

void cGetSlowAtkSpd::apply(int percent, float) {
    hero()->setPercentSlowAtkSpd(percent);
}
