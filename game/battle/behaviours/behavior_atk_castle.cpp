#include "game/battle/behaviours/behavior_atk_castle.h"

#include "game/battle/behaviours/state_names.h"
#include "game/battle/units/character_obj.h"
#include "game/battle/view/castle.h"
#include "game/battle/view/team.h"

void cBehaviorAtkCastle::onStateEnter() {
    _castle = _owner->enemies().getCastle();
    setMoving(true);
}

void cBehaviorAtkCastle::setMoving(bool moving) {
    _isInAction = false;
    _isMoving = moving;
    _owner->getAnim()->playAction(_owner->getAnimName(moving ? "moving" : "idle"));
    if (_castle) _movement.moveToPos({_castle->position().x, _owner->position().y});
}

void cBehaviorAtkCastle::onStateUpdate(float dt) {
    if (!_castle) return;
    bool isThere = _owner->isInRangeToAttack(_castle);
    if (_isMoving == isThere) return setMoving(!isThere);
    if (_isMoving) return _movement.onUpdate(dt);
    _owner->checkDirect(_castle);
    if (!_isInAction && _owner->isReadyToAtk()) strike();
}

void cBehaviorAtkCastle::strike() {
    if (_owner->isSubState(cHero::SUB_KILL_SELF)) {
        _owner->setPriorityState(STATE_DIE);
        return;
    }
    _isInAction = true;
    atHitFrame("attack", [this] { attack(); });
    _owner->getAnim()->playAction("attack", [this] {
        _isInAction = false;
        _owner->getAnim()->playAction("idle");
    });
}

void cBehaviorAtkCastle::attack() {
    if (!_isInAction || !_castle) return;
    _owner->_atkCoolDown = _owner->getAttackSpeed();
    _owner->getAnim()->getAction("attack").playSound();
    _owner->createAttack(_castle, _owner->getDamage());
}
