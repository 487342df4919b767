#include "game/battle/loot/collect_touch.h"

#include <algorithm>
#include <utility>

#include "game/battle/game_view.h"
#include "game/core/sound.h"

// --- One

bool cCollectTouch::isInTouch(Vec2 point) const {
    constexpr float kReach = 30;
    Vec2 middle = owner()->position() + Vec2{0, _heightTouch};
    return (battle().convertToGameSpace(point) - middle).length() < kReach;
}

void cCollectTouch::collectAfter(float seconds) {
    owner()->run(act::sequence({act::delay(seconds), act::call([this] { autoCollect(); })}));
}

void cCollectTouch::autoCollect() {
    collect();
    battle().getRewardDropList().removeTouch(this);
}

// --- All

void cRewardDropList::removeTouch(cCollectTouch* drop) {
    std::erase(_touches, drop);
}

bool cRewardDropList::isTouchBegan(Vec2 point) {
    auto taken = std::find_if(_touches.begin(), _touches.end(), [point](auto& drop) {
        return drop && drop->isInTouch(point) && drop->collect();
    });
    if (taken == _touches.end()) return false;
    _touches.erase(taken);
    cSound::playSFX("sounds/itemGet.mp3");
    return true;
}

void cRewardDropList::collectAll() {
    for (auto& drop : std::exchange(_touches, {}))
        if (drop) drop->collect();
}
