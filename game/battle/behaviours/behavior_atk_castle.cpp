#include "game/battle/behaviours/behavior_atk_castle.h"

#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/team.h"
#include "game/ui/figures/character_obj.h"

void cBehaviorAtkCastle::onStateEnter() {
    _castle = _owner->enemies().getCastle();
    setOut();
    face();
}

void cBehaviorAtkCastle::onStateUpdate(float dt) {
    if (!_castle) return;
    _isMoving ? walk(dt) : stand();
}

void cBehaviorAtkCastle::face() {
    _owner->getTeam() == 1 ? _owner->turnLeft() : _owner->turnRight();
}

// --- On its way

void cBehaviorAtkCastle::setOut() {
    _isInAction = false;
    _isMoving = true;
    _moveDelay = 0.1f;
    _owner->getAnim()->playAction(getAnimName());
}

void cBehaviorAtkCastle::walk(float dt) {
    constexpr float kWithinReach = 5;
    if (_moveDelay > 0) {
        _moveDelay -= dt;
        float reach = std::trunc(_owner->getRangeToAttack(_castle)) - kWithinReach;
        if (_moveDelay <= 0) _movement.moveToPos(beforeCastle(*_owner, *_castle, reach));
        return;
    }
    _movement.onUpdate(dt);
    if (!_owner->isInRangeToAttack(_castle)) return;
    _isMoving = false;
    _owner->getAnim()->playAction(_owner->getAnimName("idle"));
}

// --- There

void cBehaviorAtkCastle::stand() {
    face();
    if (!_owner->isInRangeToAttack(_castle)) return setOut();
    if (!_isInAction && _owner->isReadyToAtk()) strike();
}

void cBehaviorAtkCastle::strike() {
    if (_owner->isSubState(cHero::SUB_KILL_SELF)) {
        _owner->setPriorityState(STATE_DIE);
        return;
    }
    _isInAction = true;
    atHitFrame("attack", [this] { attack(); });
    _owner->getAnim()->playAction("attack", [this] { attackDone(); });
}

void cBehaviorAtkCastle::attack() {
    if (!_isInAction || !_castle) return;
    _owner->_atkCoolDown = _owner->getAttackSpeed();
    _owner->getAnim()->getAction("attack").playSound();
    _owner->createAttack(_castle, _owner->getDamage());
}

void cBehaviorAtkCastle::attackDone() {
    _isInAction = false;
    _owner->getAnim()->playAction("idle");
}
