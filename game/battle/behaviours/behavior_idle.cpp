#include "game/battle/behaviours/behavior_idle.h"

#include "game/battle/behaviours/healing.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/core/random.h"
#include "game/rules/army/army_data.h"
#include "game/ui/figures/character_obj.h"

void cBehaviorIdle::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    _waitTime = _owner->isSubState(cHero::SUB_STUNNED) ? 1 : 0;
    _owner->updateMarkerPoint(_owner->isHealer());
    checkPosMoveTo();
    _owner->setVisibleAssasin(false);
}

void cBehaviorIdle::invoke(std::string_view event, cHero* /*other*/) {
    if (event == EVENT_CHECK_POS_MOVE) checkPosMoveTo();
    if (event != EVENT_FIRST_DROP) return;
    _waitTime = 1;
    playMovement();
}

void cBehaviorIdle::onStateUpdate(float dt) {
    makeDecision();
    if (!isRunning()) return;
    if (_waitTime > 0) {
        _waitTime -= dt;
        if (_waitTime <= 0) playMovement();
        return;
    }
    _movement.onUpdate(dt);
    if (!_movement.hasArrived()) return;
    _waitTime = 3;
    if (_owner->isHealer()) _owner->updateMarkerPoint(true);
    checkPosMoveTo();
    lookAround();
}

// --- Something to do

void cBehaviorIdle::makeDecision() {
    if (_owner->getArmyData()->getDefaultStateToDo() == STATE_ATK_CASTLE)
        _owner->setStateBehavior(STATE_ATK_CASTLE);
    else if (_owner->isHealer())
        cBehaviorMoveToHeal::findPatient(*_owner);
    else
        _owner->findHeroTarget();
}

// --- A stroll

void cBehaviorIdle::checkPosMoveTo() {
    Vec2 spot = _owner->getPosIdle();
    if (_owner->getTeam() == 1 && !_owner->isOrc()) spot.x = battle()._rectGame.maxX() - spot.x;
    _movement.moveToPos(spot);
    playMovement();
}

void cBehaviorIdle::playMovement() {
    constexpr int kStep = 10;
    bool isWalking = _waitTime <= 0 && _movement.getLengthToReach() > kStep && !battle().isEndGame();
    if (auto* rig = _owner->getAnim()) rig->playAction(_owner->getAnimName(isWalking ? "moving" : "idle"));
}

void cBehaviorIdle::lookAround() {
    bool isOnGuard = _owner->isSubState(cHero::SUB_ON_SLOT) || _owner->isSubState(cHero::SUB_CASTLE_SPIRIT);
    bool isRight = isOnGuard ? _owner->getTeam() == 0 : Random::next() % 100 <= 49;
    isRight ? _owner->turnRight() : _owner->turnLeft();
}
