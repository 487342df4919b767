#include "game/battle/behaviours/healing.h"

#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/hero_skill.h"
#include "game/ui/figures/character_obj.h"

static bool isWounded(const cHero* unit) {
    return unit && unit->isAvailable() && !unit->isFullHealth();
}

// --- On the way

bool cBehaviorMoveToHeal::findPatient(cHero& healer) {
    cHero* patient = battle().getHeroFactory().findTeamToBuff(&healer);
    if (!isWounded(patient)) return false;
    goTo(healer, patient);
    return true;
}

void cBehaviorMoveToHeal::goTo(cHero& healer, cHero* patient) {
    if (auto* walk = healer.setStateBehavior<cBehaviorMoveToHeal>(STATE_MOVE_HEAL))
        walk->setHeroTarget(patient);
}

void cBehaviorMoveToHeal::setHeroTarget(cHero* target) {
    _heroTarget = target;
    if (target) checkPosMoveTo();
}

void cBehaviorMoveToHeal::checkPosMoveTo() {
    _movement.moveToPos(_owner->getRandomPosCover(_heroTarget));
}

void cBehaviorMoveToHeal::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    _heroTarget = nullptr;
}

void cBehaviorMoveToHeal::onStateUpdate(float dt) {
    if (!_heroTarget || !_heroTarget->isAvailable()) {
        _owner->setStateBehavior(STATE_IDLE);
        return;
    }
    _movement.onUpdate(dt);
    bool isThere = _movement.hasArrived() || _owner->isInRangeToAttack(_heroTarget);
    if (isThere && _owner->isReadyToAtk()) {
        if (auto* heal = _owner->setStateBehavior<cBehaviorHeal>(STATE_HEAL))
            heal->setHeroTarget(_heroTarget);
    } else if (_movement.hasArrived()) {
        checkPosMoveTo();  // keeps moving until it can heal again
    }
}

// --- At the patient

// Once: it flies there if the healer throws it. `healer` gets the credit, if anybody.
static void recover(cHero& unit, cHero* patient, cHero* healer) {
    if (!patient || !patient->isAvailable()) return;
    if (!unit.getAtkRender().empty())
        unit.createHealAttack(patient);
    else if (auto* skill = unit.getSkill("SkillBuffHeal"))
        patient->recoverHealth(float(skill->getValue()), true, healer);
}

void cBehaviorHeal::setHeroTarget(cHero* target) {
    _heroTarget = target;
    if (target) _owner->checkDirect(target);
}

void cBehaviorHeal::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    _heroTarget = nullptr;
}

void cBehaviorHeal::onStateUpdate(float /*dt*/) {
    if (_heroTarget) _owner->checkDirect(_heroTarget);
    if (_isInAction || !_owner->isReadyToAtk()) return;
    isWounded(_heroTarget) ? heal() : goOn();
}

void cBehaviorHeal::heal() {
    _isInAction = true;
    std::string action = getAnimName();
    atHitFrame(action, [this, action] {
        if (!_isInAction) return;
        _owner->getAnim()->getAction(action).playSound();
        recoverArmy();
    });
    _owner->getAnim()->playAction(action, [this] { healDone(); });
}

void cBehaviorHeal::recoverArmy() {
    recover(*_owner, _heroTarget, _owner);
}

void cBehaviorHeal::healDone() {
    _isInAction = false;
    _owner->_atkCoolDown = _owner->getAttackSpeed();
    goOn();
}

void cBehaviorHeal::goOn() {
    if (isWounded(_heroTarget))
        cBehaviorMoveToHeal::goTo(*_owner, _heroTarget);
    else if (!cBehaviorMoveToHeal::findPatient(*_owner))
        _owner->setStateBehavior(STATE_IDLE);
}

// --- Spirits

cBehaviorSpiritHeal::cBehaviorSpiritHeal(cHero* owner)
    : cStateMachineBehavior(owner, "idle"), _movement(owner) {
    owner->setPosHeroWithTeam(owner->getPosIdle());
    _idleSpot = owner->position();
    checkPosMoveRandom();
}

void cBehaviorSpiritHeal::invoke(std::string_view event, cHero* /*other*/) {
    if (event != EVENT_TAKE_POST) return;
    _idleSpot = _owner->position();
    checkPosMoveRandom();
}

void cBehaviorSpiritHeal::setHeroTarget(cHero* target) {
    _heroTarget = target;
    if (target) checkPosMoveTo();
}

void cBehaviorSpiritHeal::checkPosMoveRandom() {
    _movement.moveToPos(_idleSpot);
}

void cBehaviorSpiritHeal::checkPosMoveTo() {
    if (_heroTarget->isAvailable()) _movement.moveToPos(_owner->getRandomPosCover(_heroTarget));
}

void cBehaviorSpiritHeal::onStateUpdate(float dt) {
    _movement.onUpdate(dt);
    if (!_movement.hasArrived()) return;
    isWounded(_heroTarget) ? checkPosMoveTo() : checkPosMoveRandom();
}

void cBehaviorSpiritHeal::recoverArmy() {
    recover(*_owner, _heroTarget, nullptr);
}
