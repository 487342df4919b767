#include "game/battle/behaviours/behavior_celeb.h"

#include "game/battle/behaviours/state_machine.h"
#include "game/battle/units/character_obj.h"

void cBehaviorCeleb::onStateEnter() {
    _isInAction = false;
    _owner->getAnim()->playAction(getAnimName(),
                                  [this] { _owner->getStateMachine()->removePriorityState(false); });
}
