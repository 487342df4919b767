#include "game/battle/behaviours/behavior_buff.h"

#include <utility>

#include "game/ui/figures/character_obj.h"

void cBehaviorBuff::onStateEnter() {
    playOnce();
    atHitFrame("skill", [this] { cast(); });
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
