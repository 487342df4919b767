#include "game/battle/behaviours/behavior_buff.h"

#include <utility>

#include "game/ui/figures/character_obj.h"

void cBehaviorBuff::onStateEnter() {
    playOnce();
    if (hasHitFrame()) atHitFrame("skill", [this] { cast(); });
}

bool cBehaviorBuff::hasHitFrame() const {
    return _owner->getAnim()->getAction("skill").getFrameCallBack(0) != -1;
}

// Without a hit frame it happens as soon as the callbacks are set.
void cBehaviorBuff::onStateUpdate(float /*dt*/) {
    if (castCallback && !hasHitFrame()) cast();
}

void cBehaviorBuff::cast() {
    _owner->getAnim()->getAction("skill").playSound();
    cancelCallback = nullptr;
    if (auto cast = std::exchange(castCallback, nullptr)) cast();
}

void cBehaviorBuff::onStateExit() {
    castCallback = nullptr;
    if (auto cancel = std::exchange(cancelCallback, nullptr)) cancel();
}
