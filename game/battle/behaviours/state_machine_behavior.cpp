#include "game/battle/behaviours/state_machine_behavior.h"

#include "game/battle/units/character_obj.h"

void cStateMachineBehavior::onStateEnter() {
    _isInAction = false;
    if (auto* rig = _owner->getAnim()) rig->playAction(getAnimName());
}

std::string cStateMachineBehavior::getAnimName() const {
    return _owner->getAnimName(_animName);
}

bool cStateMachineBehavior::isRunning() const {
    return _owner->getCurState() == this;
}
