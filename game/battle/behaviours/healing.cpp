#include "game/battle/behaviours/healing.h"

#include "game/battle/behaviours/state_names.h"
#include "game/battle/skills/hero_skill.h"
#include "game/battle/units/character_obj.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/hero_factory.h"

static bool isWounded(const cHero* unit) {
    return unit && unit->isAvailable() && !unit->isFullHealth();
}

// --- On the way

bool cBehaviorMoveToHeal::findPatient(cHero& healer) {
    cHero* patient = cGameView::_gameViewInstance->getHeroFactory().findTeamToBuff(&healer);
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

void cBehaviorHeal::onStateEnter() {
    _isInAction = false;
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
        _owner->getAnim()->getAction(action).playSound();
        recoverArmy();
    });
    _owner->getAnim()->playAction(action, [this] { healDone(); });
}

void cBehaviorHeal::recoverArmy() {
    if (!_heroTarget || !_heroTarget->isAvailable()) return;
    if (!_owner->getAtkRender().empty())
        _owner->createHealAttack(_heroTarget);
    else if (auto* skill = _owner->getSkill("SkillBuffHeal"))
        _heroTarget->recoverHealth(float(skill->getValue()), true, _owner);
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
    _movement.moveToPos(owner->position());
}
