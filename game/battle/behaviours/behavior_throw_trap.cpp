#include "game/battle/behaviours/behavior_throw_trap.h"

#include "game/battle/field/team.h"
#include "game/ui/figures/character_obj.h"

void cBehaviorThrowTrap::makeDecicion() {
    if (!_owner->isReadyToAtk() || isEnough()) return;
    _isInAction = true;
    fitAnim("attack");
    atHitFrame("attack", [this] { throwTrap(); });
    _owner->getAnim()->playAction("attack", [this] { throwDone(); });
}

bool cBehaviorThrowTrap::isEnough() const {
    const ulo::Json& type = _owner->getAttackType();
    int limit = type.toInt("limit_throw");
    std::string id = type.toString("id");
    return limit > 0 && !id.empty() && _owner->friends().getAtkCount(id) >= limit;
}

void cBehaviorThrowTrap::throwTrap() {
    _owner->getAnim()->getAction("attack").playSound();
    _owner->createAttack(nullptr, _owner->getDamage());
}

void cBehaviorThrowTrap::throwDone() {
    _isInAction = false;
    _owner->setSpeedUpDefault(1);
    startCoolDown();
    _owner->getAnim()->playAction("idle");
}
