#include "game/battle/behaviours/behavior_action.h"

#include "game/battle/behaviours/state_machine.h"
#include "game/ui/figures/character_obj.h"

// Who enters it plays something at once; the start of another movement would be seen before that.
void cBehaviorAction::onStateEnter() {
    frameCallback = endCallback = nullptr;
}

void cBehaviorAction::onStateExit() {
    if (auto left = std::exchange(exitCallback, nullptr)) left();
}

void cBehaviorAction::playAnim(const std::string& name, int startFrame) {
    cCharacterObj* rig = _owner->getAnim();
    // That forgets what was to happen at the last frame: the hit comes after it.
    if (startFrame != -1) rig->gotoFrameAndPlay(startFrame, rig->getFrameEnd(name), [this] { end(); });
    atHitFrame(name, [this] { hit(); });
    if (startFrame == -1) rig->playAction(name, [this] { end(); });
}

void cBehaviorAction::hit() {
    _owner->getAnim()->getAction(getAnimName()).playSound();
    if (auto hits = frameCallback) hits();  // may begin the next skill
}

void cBehaviorAction::end() {
    auto ended = std::exchange(endCallback, nullptr);  // leaving may begin the next skill
    _owner->getStateMachine()->removePriorityState(false);
    if (ended) ended();
}
