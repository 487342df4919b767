#include "game/battle/behaviours/simple_moves.h"

#include "game/battle/behaviours/behavior_bounce.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"
#include "game/core/random.h"
#include "game/rules/army/army_data.h"

// An enemy fights from now on.
static void arrive(cHero& hero) {
    hero.setSubState(cHero::SUB_APPEARING, false);
    battle().checkDoneTask(TASK_ENEMY_ARRIVES);
}

// --- To a point

void cBehaviorMoveTo::moveTo(Vec2 point) {
    _owner->_posMarkAround = point;
    _movement.moveToPos(point);
}

void cBehaviorMoveTo::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    _movement.moveToPos(_owner->_posMarkAround);
    _owner->setVisibleAssasin(false);
}

void cBehaviorMoveTo::onStateUpdate(float dt) {
    _movement.onUpdate(dt);
    bool isPlayers = _owner->getTeam() != 1;
    Vec2 way = _movement.getDestination() - _owner->position();
    bool isKnockedBack = isPlayers && _owner->getBounce() && _owner->getBounce()->isActiveAgainst(way);
    if (!_movement.hasArrived() && !isKnockedBack) return;  // who bars its way is fought first
    if (isPlayers) {
        _owner->setStateBehavior(STATE_IDLE);
        return;
    }
    arrive(*_owner);
    _owner->findHeroTarget();
}

// --- Onto the field

void cBehaviorMoveToAppear::onStateUpdate(float dt) {
    if (_isSent) _movement.onUpdate(dt);
    // Who is seen can be struck, also while it walks on.
    if (battle().isInGameView(_owner->position())) _owner->setSubState(cHero::SUB_APPEARING, false);
    if (_isSent && !_movement.hasArrived()) return;
    if (_owner->getTeam() != 1) {
        _owner->setStateBehavior(STATE_IDLE);
        return;
    }
    arrive(*_owner);
    const std::string& next = _owner->getArmyData()->getDefaultState();
    if (next.empty() || !_owner->setStateBehavior(next)) _owner->findHeroTarget();
}

void cBehaviorMoveToAppear::onStateExit() {
    _owner->setSubState(cHero::SUB_APPEARING, false);
}

// --- About

void cBehaviorMoveAround::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    _waitTime = 0;
    checkPosMoveTo();
}

void cBehaviorMoveAround::onStateUpdate(float dt) {
    if (_waitTime > 0) {
        _waitTime -= dt;
        return;
    }
    _movement.onUpdate(dt);
    if (!_movement.hasArrived()) return;
    _waitTime = 0.5f;
    checkPosMoveTo();
    if (_owner->getTeam() == 0) _owner->checkDirect(Vec2{Random::next() % 100 > 49 ? -1.f : 1.f, 0});
}

void cBehaviorMoveAround::checkPosMoveTo() {
    _movement.moveToPos(battle().getPosRandom());
}
