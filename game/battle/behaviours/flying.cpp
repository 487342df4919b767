#include "game/battle/behaviours/flying.h"

#include "game/battle/behaviours/behavior_attack.h"
#include "game/battle/behaviours/behavior_move_to_attack.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/ui/figures/character_obj.h"

static cHero* search(const cHero* hero, TYPE_SEARCH kind) {
    return battle().getHeroFactory().findHeroTarget(hero, kind);
}

// --- Carriers

void cBehaviorFlyToHeart::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    _owner->setSubState(cHero::SUB_FLYING, true);
    _movement.moveToHero(search(_owner, SEARCH_CASTLE));
}

void cBehaviorFlyToHeart::onStateUpdate(float dt) {
    if (_movement.isLostHeroTarget()) return _movement.moveToHero(search(_owner, SEARCH_CASTLE));
    _movement.onUpdate(dt);
    if (!_movement.isInRange()) return;
    if (auto* drop = _owner->setStateBehavior<cBehaviorDropToAttack>(STATE_DROP_TO_GROUND))
        drop->setHeroTarget(_movement.getHeroTarget());
}

void cBehaviorFlyToHeart::onStateExit() {
    _owner->setSubState(cHero::SUB_FLYING, false);
}

void cBehaviorDropToAttack::onStateEnter() {
    _isInAction = false;
    _owner->hideTopBar();
    _owner->getAnim()->playAction(getAnimName(), [this] { land(); });
}

void cBehaviorDropToAttack::land() {
    cHero* carried = _owner->setReborn();
    cHero* castle = _heroTarget ? _heroTarget.get() : _owner->enemies().getCastle();
    auto* walk =
        carried && castle ? carried->setStateBehavior<cBehaviorMoveToAttack>(STATE_MOVE_TO_ATTACK) : nullptr;
    if (walk) walk->setHeroTarget(castle);
    _owner->destroy();
}

// --- Bombers

void cBehaviorFlyDropBomb::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    for (int state : {cHero::SUB_FLYING, cHero::SUB_BOMBING}) _owner->setSubState(state, true);  // for good
    setHeroTarget(search(_owner, SEARCH_NEAREST_OR_CASTLE));
}

void cBehaviorFlyDropBomb::setHeroTarget(cHero* target) {
    _heroTarget = target;
    moveToTarget();
}

void cBehaviorFlyDropBomb::moveToTarget() {
    constexpr float kAbove = 50;
    if (_heroTarget) _movement.moveToPos(_heroTarget->position() + Vec2{0, kAbove});
}

void cBehaviorFlyDropBomb::onStateUpdate(float dt) {
    bool isThere = _heroTarget && _heroTarget->isAvailable();
    if (!isThere || _heroTarget->isHeartObj()) setHeroTarget(search(_owner, SEARCH_NEAREST_OR_CASTLE));
    if (!isThere || !_heroTarget) return;
    moveToTarget();
    _movement.onUpdate(dt);
    if (!_movement.hasArrived() || _owner->_atkCoolDown > 0) return;
    if (auto* attack = _owner->setStateBehavior<cBehaviorAttack>(STATE_ATTACK))
        attack->setHeroTarget(_heroTarget);
}

void cBehaviorFlyDropBomb::invoke(std::string_view event, cHero* other) {
    if (event == EVENT_CHECK_GET_HIT) checkGetHit(other);
}

void cBehaviorFlyDropBomb::checkGetHit(cHero* attacker) {
    if (!attacker || !_heroTarget || _owner->isInRangeBlind(attacker)) return;
    if (_heroTarget->isHeartObj() || prefers(attacker, _heroTarget)) setHeroTarget(attacker);
}
