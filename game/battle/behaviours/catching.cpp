#include "game/battle/behaviours/catching.h"

#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/core/random.h"
#include "game/ui/figures/character_obj.h"

// Leaves without a fight: nobody is paid for it, and its place in the army is free again.
static void leaveField(cHero& hero) {
    hero.descreaseArmy();
    hero.freeMarkerPoint();
    hero.setDestroy(true);
}

// --- The catcher

void cBehaviorMoveToCatch::onStateUpdate(float dt) {
    switch (_step) {
        case HUNTING:
            return hunt(dt);
        case HOLDING:
            return hold();
        case LEAVING:
            return leave(dt);
    }
}

void cBehaviorMoveToCatch::hunt(float dt) {
    _movement.onUpdate(dt);
    if (_heroTarget && _heroTarget->isAvailable()) {
        follow(_heroTarget);
        if (_movement.hasArrived()) catchTarget();
        return;
    }
    if (!_heroTarget && _movement.hasArrived()) roam();
    follow(battle().getHeroFactory().findEnemyNearestNonCastle(_owner));
}

void cBehaviorMoveToCatch::roam() {
    _movement.moveToPos(battle().getPosRandom());
    if (_owner->getTeam() == 0) _owner->checkDirect(Vec2{Random::next() % 100 > 49 ? -1.f : 1.f, 0});
}

void cBehaviorMoveToCatch::follow(cHero* target) {
    constexpr float kBelow = 5;
    _heroTarget = target;
    if (target) _movement.moveToPos(target->position() - Vec2{0, kBelow});
}

void cBehaviorMoveToCatch::catchTarget() {
    constexpr float kAbove = 70;
    auto* machine = _heroTarget->getStateMachine();
    if (!machine || machine->getPriorityState()) return;  // not in the middle of something
    auto* prey = machine->setState<cBehaviorCatched>(STATE_CATCHED);
    if (!prey) return;
    _step = HOLDING;
    _owner->getAnim()->playAction("catching");
    prey->catchTo(_owner->getWeapon() ? _owner->getPosWeapon() : _heroTarget->position() + Vec2{0, kAbove});
}

void cBehaviorMoveToCatch::hold() {
    constexpr float kOutside = -200;
    if (_heroTarget && !_heroTarget->isDestroy()) return;
    _step = LEAVING;
    _owner->setSubState(cHero::SUB_UNTOUCHABLE, true);
    _owner->getAnim()->playAction(getAnimName());
    _movement.setForceSpeed(2 * _owner->getSpeed());
    _movement.moveToPos({kOutside, _owner->position().y});
}

void cBehaviorMoveToCatch::leave(float dt) {
    _movement.onUpdate(dt);
    if (_movement.hasArrived()) leaveField(*_owner);
}

void cBehaviorMoveToCatch::letGo() {
    auto* machine = _step == HOLDING && _heroTarget ? _heroTarget->getStateMachine() : nullptr;
    if (auto* prey = machine ? machine->getState<cBehaviorCatched>(STATE_CATCHED) : nullptr) prey->dropDown();
}

// --- Its prey

static constexpr int kCarryTag = 2211, kSpinTag = 100;

void cBehaviorCatched::onStateEnter() {
    setFree(false);
}

void cBehaviorCatched::setFree(bool free) {
    _owner->setAvailable(free);
    _owner->getAnim()->setIsEnable(free);
    if (Node* status = _owner->getNodeStatus()) status->setVisible(free);
    if (Node* shadow = _owner->getNodeShadow()) shadow->setVisible(free);
}

void cBehaviorCatched::catchTo(Vec2 point) {
    _home = _owner->position();
    _homeScale = _owner->scale();
    _owner->run(act::sequence({act::delay(2), act::call([this, point] { carryOff(point); })}));
}

void cBehaviorCatched::carryOff(Vec2 point) {
    constexpr float kSeconds = 3;
    auto gone = act::call([this] { leaveField(*_owner); });
    _owner->run(act::sequence({act::moveTo(kSeconds, point), gone}), kCarryTag);
    _owner->run(act::fadeOut(kSeconds));
    _owner->run(act::scaleTo(kSeconds, 0));
    _owner->getHeroMarker()->run(act::rotateBy(kSeconds, 360), kSpinTag);
}

void cBehaviorCatched::dropDown() {
    constexpr float kFall = 0.5f, kTurn = 0.25f;
    if (_owner->isDestroy()) return;
    _owner->stopAllActions();
    _owner->run(act::sequence({act::moveTo(kFall, _home), act::call([this] { land(); })}));
    _owner->run(act::scaleTo(kTurn, _homeScale));
    _owner->getHeroMarker()->stopActions(kSpinTag);
    _owner->getHeroMarker()->run(act::rotateTo(kTurn, 0));
}

void cBehaviorCatched::land() {
    setFree(true);
    _owner->setStateBehavior(STATE_IDLE);
}
