#include "game/battle/behaviours/state_machine_behavior.h"

#include "game/battle/behaviours/state_machine.h"
#include "game/ui/figures/character_obj.h"

void cStateMachineBehavior::onStateEnter() {
    _isInAction = false;
    if (auto* rig = _owner->getAnim()) rig->playAction(getAnimName());
}

std::string cStateMachineBehavior::getAnimName() const {
    bool staysThere = _owner->isSubState(cHero::SUB_ON_SLOT) || _owner->isSubState(cHero::SUB_STUNNED);
    return _owner->getAnimName(staysThere && _animName == "moving" ? "idle" : _animName);
}

void cStateMachineBehavior::comeRound() {
    if (_animName == "moving") _owner->getAnim()->playAction(getAnimName());
}

void cStateMachineBehavior::playOnce() {
    _isInAction = false;
    _owner->getAnim()->playAction(getAnimName(),
                                  [this] { _owner->getStateMachine()->removePriorityState(false); });
}

void cStateMachineBehavior::atHitFrame(const std::string& action, std::function<void()> hit) {
    cCharacterObj* rig = _owner->getAnim();
    int frame = rig->getAction(action).getFrameCallBack(0);
    if (frame == -1) return hit();
    rig->addFrameEndCallFunc(frame, "attack_func", std::move(hit));
}

bool cStateMachineBehavior::prefers(const cHero* attacker, const cHero* target) const {
    bool isCrowded = target->getNumLinked() > 1, isAttackerFree = attacker->getNumLinked() == 0;
    if (isCrowded == isAttackerFree) return isCrowded;
    return int(_owner->getDistance(attacker)) < int(_owner->getDistance(target));
}

bool cStateMachineBehavior::isRunning() const {
    return _owner->getCurState() == this;
}
