#include "game/battle/behaviours/behavior_bounce.h"

#include <algorithm>

#include "game/battle/game_view.h"

static constexpr float kSeconds = 1 / 3.f;

void cBehaviorBounce::onStateEnter() {
    _timeLeft = kSeconds;
    _decay = 0;
}

void cBehaviorBounce::setActive() {
    onStateEnter();
    _isActive = !_owner->isSubState(cHero::SUB_ON_SLOT) && !_owner->isSubState(cHero::SUB_APPEARING);
}

void cBehaviorBounce::onStateUpdate(float dt) {
    if (!_isActive) return;
    _isActive = _timeLeft > 0;
    if (!_isActive) return;
    float share = shareOfTick(dt);
    _timeLeft -= dt;
    _decay += 0.05f * share;
    Vec2 step = _direction.normalized() * std::max(_force - _decay, 0.f) * share;
    _owner->setPosHero(battle().moveInside(_owner->position() + step));
}
