#include "game/battle/behaviours/behavior_attack.h"

#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/behavior_move_to_attack.h"
#include "game/battle/behaviours/flying.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/skills/asked_skills.h"
#include "game/battle/skills/cast.h"
#include "game/battle/skills/low_health.h"
#include "game/core/random.h"
#include "game/rules/army/army_data.h"
#include "game/ui/figures/character_obj.h"

cBehaviorAttack::cBehaviorAttack(cHero* owner, std::string animName)
    : cStateMachineBehavior(owner, std::move(animName)) {
    for (const ulo::Json& anim : owner->getAttackType().at("anim_atk")) _animList.push_back(anim.toString());
}

void cBehaviorAttack::cloneState(cBehaviorAttack* other) {
    if (other->_heroTarget) _heroTarget = other->_heroTarget;
}

void cBehaviorAttack::setHeroTarget(cHero* target) {
    _heroTarget = target;
    if (target) _owner->checkDirect(target);
}

void cBehaviorAttack::onStateEnter() {
    chooseAnim();
    cStateMachineBehavior::onStateEnter();
    _heroTarget = nullptr;
    if (!_owner->isReadyToAtk()) _owner->getAnim()->playAction(_owner->getAnimName("idle"));
    _owner->setVisibleAssasin(true);
}

void cBehaviorAttack::chooseAnim() {
    int count = int(_animList.size());
    if (count > 0) _animName = _animList[size_t(Random::between(0, count - 1))];
}

void cBehaviorAttack::onStateUpdate(float /*dt*/) {
    if (_heroTarget) _owner->checkDirect(_heroTarget);
    if (!_isInAction) makeDecicion();
}

void cBehaviorAttack::makeDecicion() {
    if (!_heroTarget || !_heroTarget->isCanTarget()) return leaveTarget();
    if (hasGotAway()) return moveToAttack(_heroTarget);
    if (!_owner->isReadyToAtk()) return;
    checkMeleeAttack();
    if (!isRunning()) return;  // the new form comes first
    _isInAction = true;
    beginStrike();
}

// Blades don't follow whom somebody has pushed or called away. Who drops bombs looks after that from above.
bool cBehaviorAttack::hasGotAway() const {
    return _owner->getIsMeleeAtk() && !_owner->isSubState(cHero::SUB_BOMBING) &&
           !_owner->isInRangeToAttack(_heroTarget);
}

// --- Whom next

static bool keepsTarget(const cHero* unit) {
    return unit->getArmyData()->getAttackAim().aim == cAttackType::AIM_TARGET;
}

void cBehaviorAttack::leaveTarget() {
    _heroTarget = nullptr;
    if (_owner->isSubState(cHero::SUB_BOMBING))
        _owner->setStateBehavior(STATE_FLY_DROP_BOMB);  // finds the next one from above
    else if (_owner->getTeam() == 1)
        _owner->findHeroTarget();
    else
        _owner->setStateBehavior(STATE_IDLE);
}

void cBehaviorAttack::attackDone() {
    _isInAction = false;
    _owner->getAnim()->playAction(_owner->getAnimName("idle"));
    if (auto* canon = _owner->getSkill<cSkillDoubleCanon>()) canon->callAttack(_heroTarget);
    if (auto* rage = _owner->getSkill<cSkillRage>()) rage->onGetHit();
    if (_heroTarget && _heroTarget->isHeartObj() && _owner->isOrc()) return;

    // Who isn't locked to an opponent chooses its place anew.
    bool canTarget = _heroTarget && _heroTarget->isCanTarget();
    bool isOpen = canTarget && (_owner->isLinkConnected() || !_owner->getIsMeleeAtk());
    if (_owner->getSkill(kAssasinDash) || (isOpen && _owner->isInRange(_heroTarget)))
        moveToAttack(_heroTarget);
    else if (!_heroTarget || !_heroTarget->isAvailable() || !keepsTarget(_owner))
        leaveTarget();
}

void cBehaviorAttack::moveToAttack(cHero* target) {
    if (!target) return;
    if (_owner->isSubState(cHero::SUB_BOMBING)) {
        if (auto* flight = _owner->setStateBehavior<cBehaviorFlyDropBomb>(STATE_FLY_DROP_BOMB))
            flight->setHeroTarget(target);
        return;
    }
    if (auto* walk = _owner->setStateBehavior<cBehaviorMoveToAttack>(STATE_MOVE_TO_ATTACK))
        walk->setHeroTarget(target);
}

// --- What others tell it

void cBehaviorAttack::invoke(std::string_view event, cHero* other) {
    if (event == EVENT_CHECK_GET_HIT) checkGetHit(other);
    if (event == EVENT_BOOMERANG_BACK)
        _owner->getAnim()->playActionNoLoop("atk_back", [this] { attackDone(); });
}

void cBehaviorAttack::checkGetHit(cHero* attacker) {
    if (!attacker || !_heroTarget) return;
    if (_owner->isInRangeBlind(attacker) || !_owner->isCanAttack(attacker)) return;
    if (_heroTarget->isHeartObj()) return moveToAttack(attacker);
    if (_isInAction || keepsTarget(_owner) || _heroTarget->getNumLinked() < 2) return;
    if (int(_owner->getDistance(attacker)) < int(_owner->getDistance(_heroTarget))) moveToAttack(attacker);
}

void cBehaviorAttack::checkMeleeAttack() {
    if (!_heroTarget) return;
    bool wasMelee = _owner->getIsMeleeAtk();
    _owner->checkMeleeAtk(_heroTarget);
    if (_owner->getIsMeleeAtk() == wasMelee) return;
    if (auto* change = enterCast<cBehaviorAction>(*_owner, STATE_SKILL))
        change->playAnim(wasMelee ? "to_range" : "to_melee");
}
