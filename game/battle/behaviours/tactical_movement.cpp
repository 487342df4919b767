#include "game/battle/behaviours/tactical_movement.h"

#include <algorithm>

#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/game_view.h"
#include "game/core/random.h"

Vec2 beforeCastle(const cHero& unit, const cHero& castle, float distance) {
    return {castle.position().x + (castle.getTeam() == 0 ? distance : -distance), unit.position().y};
}

// --- To a point

void cTacticalMovement::moveToPos(Vec2 point) {
    _destination = _hero->isSubState(cHero::SUB_ON_SLOT) ? _hero->position() : point;
}

void cTacticalMovement::moveToRandom() {
    constexpr float kBack = 100, kAround = 35;
    const Rect& field = battle()._rectGame;
    Vec2 from = _hero->position();
    if (from.x > field.center().x)
        return moveToPos({std::min(from.x - kBack, field.maxX()), std::min(from.y, field.maxY())});
    float x = std::max(from.x - kAround, 0.f) + Dice::unit() * 2 * kAround;
    float y = std::max(from.y - kAround, 0.f) + Dice::unit() * 2 * kAround;
    moveToPos({std::min(x, field.maxX()), std::min(y, field.maxY())});
}

int cTacticalMovement::getLengthToReach() const {
    return int(_hero->position().distanceTo(_destination));
}

void cTacticalMovement::onUpdate(float /*dt*/) {
    if (!_isEnable || hasArrived()) return;
    auto* machine = _hero->getStateMachine();
    if (machine && machine->getState(STATE_BOUNCE_BACK)) return;  // a push moves it
    _hero->updateMovement(_destination, _forceSpeed);
}

// --- To a unit

bool cMoveTargetBehavior::isLostHeroTarget() const {
    return !_heroTarget || !_heroTarget->isCanTarget();
}

bool cMoveTargetBehavior::isInRange() const {
    return _hero->isInRangeToAttack(_heroTarget);
}

void cMoveTargetBehavior::onUpdate(float /*dt*/) {
    if (!_heroTarget || isInRange()) return;
    Vec2 goal = _heroTarget->position();
    if (_heroTarget->isHeartObj()) goal.y = _hero->position().y;
    _hero->updateMovement(goal, 0);
    _hero->checkDirect(goal - _hero->position());
}
