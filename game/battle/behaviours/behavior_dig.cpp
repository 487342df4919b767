#include "game/battle/behaviours/behavior_dig.h"

#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/behavior_attack.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"

void cBehaviorDig::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    setUnderground(true);
    if (!_movement.getHeroTarget()) chooseTarget();
}

void cBehaviorDig::setUnderground(bool underground) {
    _owner->setSubState(cHero::SUB_UNDERGROUND, underground);
    _owner->setVisibleTopBar(!underground);
}

void cBehaviorDig::chooseTarget() {
    _movement.moveToHero(battle().getHeroFactory().findEnemyNearCastle(_owner));
}

void cBehaviorDig::onStateUpdate(float dt) {
    bool isLost = _movement.isLostHeroTarget();
    if (isLost || _movement.getHeroTarget()->isHeartObj()) chooseTarget();
    if (isLost) return;
    _movement.onUpdate(dt);
    if (_movement.isInRange()) comeUp();
}

void cBehaviorDig::comeUp() {
    auto* action = _owner->setPriorityState<cBehaviorAction>(STATE_SKILL);
    if (!action) return;
    action->endCallback = [this] { attack(); };
    action->playAnim("appear");
}

// The machine has just gone back to digging.
void cBehaviorDig::attack() {
    _owner->getStateMachine()->removePriorityState(false);
    if (auto* attack = _owner->setStateBehavior<cBehaviorAttack>(STATE_ATTACK))
        attack->setHeroTarget(_movement.getHeroTarget());
    setUnderground(false);
}
