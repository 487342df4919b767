#include "game/battle/behaviours/state_machine.h"

#include <algorithm>

#include "engine/base/log.h"
#include "game/battle/behaviours/behavior_action.h"
#include "game/battle/behaviours/behavior_atk_castle.h"
#include "game/battle/behaviours/behavior_atk_fury.h"
#include "game/battle/behaviours/behavior_bounce.h"
#include "game/battle/behaviours/behavior_buff.h"
#include "game/battle/behaviours/behavior_celeb.h"
#include "game/battle/behaviours/behavior_die.h"
#include "game/battle/behaviours/behavior_dig.h"
#include "game/battle/behaviours/behavior_get_summon.h"
#include "game/battle/behaviours/behavior_idle.h"
#include "game/battle/behaviours/behavior_move_to_attack.h"
#include "game/battle/behaviours/behavior_sheep.h"
#include "game/battle/behaviours/behavior_throw_trap.h"
#include "game/battle/behaviours/behavior_vampire_tranform.h"
#include "game/battle/behaviours/catching.h"
#include "game/battle/behaviours/flying.h"
#include "game/battle/behaviours/healing.h"
#include "game/battle/behaviours/leaps.h"
#include "game/battle/behaviours/simple_moves.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/game_view.h"

namespace {
struct BehaviorRow {
    std::string_view name;
    Ref<cStateMachineBehavior> (*create)(cHero* owner);
};
}

template <class T>
static Ref<cStateMachineBehavior> create(cHero* owner) {
    return makeRef<T>(owner);
}

static constexpr BehaviorRow kBehaviors[] = {
    {STATE_IDLE, create<cBehaviorIdle>},
    {STATE_MOVE_TO_ATTACK, create<cBehaviorMoveToAttack>},
    {STATE_ATTACK, create<cBehaviorAttack>},
    {STATE_DIE, create<cBehaviorDie>},
    {STATE_MOVE_TO, create<cBehaviorMoveTo>},
    {STATE_CELEBRATE, create<cBehaviorCeleb>},
    {STATE_BOUNCE_BACK, create<cBehaviorBounce>},
    {STATE_SKILL, create<cBehaviorAction>},
    {STATE_MOVE_AROUND, create<cBehaviorMoveAround>},
    {STATE_MOVE_TO_APPEAR, create<cBehaviorMoveToAppear>},
    {STATE_REVIVE, create<cBehaviorRevive>},
    {STATE_ATK_FURY, create<cBehaviorAtkFury>},
    {STATE_ATK_CASTLE, create<cBehaviorAtkCastle>},
    {STATE_MOVE_HEAL, create<cBehaviorMoveToHeal>},
    {STATE_HEAL, create<cBehaviorHeal>},
    {STATE_SPIRIT_HEAL, create<cBehaviorSpiritHeal>},
    {STATE_BUFF, create<cBehaviorBuff>},
    {STATE_DIG, create<cBehaviorDig>},
    {STATE_FLY_TO_HEART, create<cBehaviorFlyToHeart>},
    {STATE_DROP_TO_GROUND, create<cBehaviorDropToAttack>},
    {STATE_FLY_DROP_BOMB, create<cBehaviorFlyDropBomb>},
    {STATE_DASH_TO, create<cBehaviorDash>},
    {STATE_JUMP_TO_ATK, create<cBehaviorJumpToSlam>},
    {STATE_MOVE_TO_CATCH, create<cBehaviorMoveToCatch>},
    {STATE_CATCHED, create<cBehaviorCatched>},
    {STATE_SHEEP, create<cBehaviorSheep>},
    {STATE_VAMPIRE_TRANFORM, create<cBehaviorVampireTranform>},
    {STATE_GET_SUMMON, create<cBehaviorGetSummon>},
    {STATE_THROW_TRAP, create<cBehaviorThrowTrap>},
};

cStateMachineBehavior* cStateMachine::find(std::string_view name) {
    if (auto known = _states.find(name); known != _states.end()) return known->second;
    auto row = std::find_if(std::begin(kBehaviors), std::end(kBehaviors),
                            [&](const BehaviorRow& behavior) { return behavior.name == name; });
    if (row == std::end(kBehaviors)) {
        warnOnce("no unit knows how to %s", std::string(name));
        return nullptr;
    }
    auto made = row->create(static_cast<cHero*>(owner()));
    made->setStateName(std::string(name));
    return _states.emplace(name, made).first->second;
}

// A strike speeds its unit up, and may end before its hit.
static void begin(cStateMachineBehavior& next, Node* unit) {
    static_cast<cHero*>(unit)->setSpeedUpDefault(1);
    next.onStateEnter();
}

// --- Switches. Behaviours may ask for another state while they are entered or left: each slot is set before
// its behaviour is entered, and what the slot then holds is the answer.

cStateMachineBehavior* cStateMachine::setState(std::string_view name) {
    if (_priorityState) {
        _pendingStateName = name;
        return nullptr;
    }
    if (_currentState && _currentState->isLocked()) return nullptr;
    auto* next = find(name);
    if (!next) return nullptr;
    if (_currentState) _currentState->onStateExit();
    _currentState = next;
    begin(*next, owner());
    return _currentState;
}

cStateMachineBehavior* cStateMachine::setPriorityState(std::string_view name) {
    if (_priorityState && _priorityState->isLocked()) return nullptr;
    auto* next = find(name);
    if (!next) return nullptr;
    if (_priorityState) _priorityState->onStateExit();
    _priorityState = next;
    begin(*next, owner());
    return _priorityState;
}

void cStateMachine::removePriorityState(bool force) {
    auto* ended = _priorityState;
    if (!ended || (ended->isLocked() && !force)) return;
    ended->onStateExit();
    if (_priorityState != ended) return;  // leaving has begun something else
    _priorityState = nullptr;
    if (static_cast<cHero*>(owner())->isDestroy() || battle().isEndGame()) return;  // nothing goes on
    if (!_pendingStateName.empty())
        setState(std::exchange(_pendingStateName, {}));
    else if (_currentState)
        begin(*_currentState, owner());
}

cStateMachineBehavior* cStateMachine::setParallelState(std::string_view name) {
    auto* next = find(name);
    if (!next) return nullptr;
    removeParallelState();
    _parallelState = next;
    _parallelState->onStateEnter();
    return _parallelState;
}

void cStateMachine::removeParallelState() {
    if (auto* ended = std::exchange(_parallelState, nullptr)) ended->onStateExit();
}

// --- The running ones

cStateMachineBehavior* cStateMachine::getState(std::string_view name) const {
    for (auto* state : {_priorityState, _currentState, _parallelState})
        if (state && state->getStateName() == name) return state;
    return nullptr;
}

void cStateMachine::onUpdate(float dt) {
    if (Ref<cStateMachineBehavior> state = _parallelState) state->onStateUpdate(dt);
    if (Ref<cStateMachineBehavior> state = getCurState()) state->onStateUpdate(dt);
}

void cStateMachine::onExit() {
    _currentState = _priorityState = _parallelState = nullptr;
    _states.clear();
}
