#include "game/battle/behaviours/behavior_move_to_attack.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "game/battle/behaviours/behavior_attack.h"
#include "game/battle/behaviours/behavior_vampire_tranform.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/asked_skills.h"
#include "game/battle/skills/cast.h"
#include "game/battle/skills/fury.h"
#include "game/core/random.h"
#include "game/rules/army/army_data.h"
#include "game/ui/figures/character_obj.h"

static constexpr int kWorthHiding = 70;  // farther targets than this

// --- Its target

void cBehaviorMoveToAttack::setHeroTarget(cHero* target) {
    bool isNew = target != _heroTarget;
    bool isFar = target && int(_owner->getDistance(target)) > kWorthHiding;
    if (_owner->isClassTanker()) {
        if (isNew && isFar) becomeBat();
        _owner->_linkPartner = target;
        if (isNew) linkFirst(target);
    } else {
        if (isNew) _owner->_moveDelay = 0;
        _heroTarget = target;
        _owner->checkMeleeAtk(target);
    }
    updateMovement();
    if (isFar) _owner->setVisibleAssasin(false);
}

void cBehaviorMoveToAttack::becomeBat() {
    if (!_owner->getSkill("vampire_transformer") || _owner->isSubState(cHero::SUB_VANISHED)) return;
    if (auto* change = enterCast<cBehaviorVampireTranform>(*_owner, STATE_VAMPIRE_TRANFORM))
        change->setDisAppear();
}

void cBehaviorMoveToAttack::linkFirst(cHero* target) {
    link(target, target ? target->getLinkConnectAvail(_owner) : -1);
    auto* state = _linkSlot == -1 ? nullptr : target->getCurState();
    if (state) state->invoke(EVENT_CHECK_RELINK, _owner);
}

// Leaves the old target's side for a place at the new one.
void cBehaviorMoveToAttack::link(cHero* target, int slot) {
    if (_heroTarget && _linkSlot != -1) _heroTarget->setLinkConnect(_linkSlot, nullptr);
    _heroTarget = target;
    _linkSlot = slot;
    if (slot != -1) target->setLinkConnect(slot, _owner);
}

void cBehaviorMoveToAttack::cloneState(cBehaviorMoveToAttack* other) {
    if (other->_heroTarget) _heroTarget = std::exchange(other->_heroTarget, {});
    if (other->_linkSlot == -1 || !_owner->getIsMeleeAtk()) return;
    _linkSlot = std::exchange(other->_linkSlot, -1);
    if (_heroTarget) _heroTarget->setLinkConnect(_linkSlot, _owner);
}

// --- On its way

void cBehaviorMoveToAttack::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    if (_owner->isSubState(cHero::SUB_VANISHED)) _owner->getAnim()->playActionLoop("fly");
    _canMove = true;
    listenToGait();
}

void cBehaviorMoveToAttack::listenToGait() {
    constexpr std::pair<const char*, bool> kSteps[] = {{"stop_move_func", false},
                                                       {"resume_move_func", true},
                                                       {"stop_2_move_func", false},
                                                       {"resume_2_move_func", true}};
    auto* rig = _owner->getAnim();
    if (!rig) return;
    const auto& walk = rig->getAction(getAnimName());
    for (int i = 0; i < 4; ++i)
        if (int frame = walk.getFrameCallBack(i); frame >= 0)
            rig->addFrameEndCallFunc(frame, kSteps[i].first,
                                     [this, canMove = kSteps[i].second] { _canMove = canMove; });
}

void cBehaviorMoveToAttack::onStateUpdate(float dt) {
    if (_canMove && _heroTarget && _heroTarget->isCanTarget()) {
        if (playsSkill()) return;
        _movement.onUpdate(dt);
        retarget();
        if (isRunning()) attackInReach();
        if (!isRunning()) return;
        updateMovement();
        if (_owner->isClassTanker() && _movement.isReachedToPos(30)) _owner->checkDirect(_heroTarget);
    }
    makeDecision();
}

bool cBehaviorMoveToAttack::playsSkill() {
    for (const char* name : {"skill_grand_slam", kAssasinDash})
        if (auto* skill = _owner->getSkill<cHeroSkillLeap>(name); skill && skill->leapTo(_heroTarget))
            return true;
    return false;
}

void cBehaviorMoveToAttack::makeDecision() {
    if (_heroTarget && _heroTarget->isCanTarget()) return;
    if (_owner->isOrc() && _owner->getTeam() == 1)  // there is always the castle
        _owner->findHeroTarget();
    else
        _owner->setStateBehavior(STATE_IDLE);
}

// Nobody insists on the castle, on who stands up there, or on who fights somebody else.
void cBehaviorMoveToAttack::retarget() {
    bool isOnSlot = _heroTarget->isSubState(cHero::SUB_ON_SLOT);
    const cHero* partner = _heroTarget->_linkPartner;
    if (!_heroTarget->isHeartObj() && !isOnSlot && (!partner || partner == _owner)) return;
    cHero* other = _owner->getHeroToAttack();
    if (!other || (isOnSlot && other->isSubState(cHero::SUB_ON_SLOT))) return;
    bool leavesCastle = _heroTarget->isHeartObj() && !other->isHeartObj();
    bool isFree = !other->_linkPartner || other->_linkPartner == _owner;
    if (leavesCastle || isFree || _owner->getClassHero() == cHero::RANGER) setHeroTarget(other);
}

void cBehaviorMoveToAttack::attackInReach() {
    if (!_owner->isInRangeToAttack(_heroTarget)) return;
    int kind = _owner->getClassHero();
    bool isReady = _owner->_atkCoolDown <= 0 && (kind == cHero::RANGER || kind == cHero::FLY);
    bool isHeld = _owner->getTeam() == 1 && _heroTarget->_linkPartner == _owner && kind != cHero::RANGER;
    if (!_movement.isReachedToPos(25) && !isReady && !isHeld) return;

    if (_owner->isSubState(cHero::SUB_VANISHED)) {
        if (auto* change = enterCast<cBehaviorVampireTranform>(*_owner, STATE_VAMPIRE_TRANFORM))
            change->setAppear();
        return;
    }
    const char* state = _owner->getSkill<cSkillFury>() ? STATE_ATK_FURY : STATE_ATTACK;
    if (auto* attack = _owner->setStateBehavior<cBehaviorAttack>(state)) {
        attack->setHeroTarget(_heroTarget);
        attack->checkMeleeAttack();
    }
}

// --- The point to walk to

void cBehaviorMoveToAttack::updateMovement() {
    if (!_heroTarget) return;
    if (_heroTarget->isHeartObj())
        _movement.moveToPos({_heroTarget->position().x, _owner->position().y});
    else if (_owner->_moveDelay <= 0)
        _linkSlot == -1 ? moveIntoReach() : moveToLink();
}

void cBehaviorMoveToAttack::moveToLink() {
    auto& view = battle();
    float angle = float(_owner->getAttackType().toInt("angle_connect", 15));
    const float angles[] = {angle, -angle, 180 - angle, 180 + angle};
    float reach = std::min(_owner->getRangeToAttack(_heroTarget), _heroTarget->getRangeToAttack(_owner));
    Vec2 side = turned({std::trunc(reach) - 5, 0}, angles[_linkSlot]);
    Vec2 to = _heroTarget->position(), point = view.checkOutSide(to + side);
    _movement.moveToPos({std::min(point.x, std::max(view._rectGame.maxX(), to.x)), point.y});
}

// Anywhere from where the target can be struck, on the unit's own side of it.
void cBehaviorMoveToAttack::moveIntoReach() {
    constexpr float kLeft = 50, kRight = 70;
    auto& view = battle();
    int reach = int(_owner->getRangeToAttack(_heroTarget) - 5);
    Vec2 point = _owner->position(), to = _heroTarget->position();
    if (int(point.distanceTo(to)) > reach || _owner->isHitAndRun() || _owner->isInRangeBlind(_heroTarget)) {
        int angle = (_owner->getTeam() == 0 ? 100 : -80) + Random::next() % 161;
        int distance = Random::between(std::max(0, reach - 15), reach);
        point = to + turned({float(distance), 0}, float(angle));
        float right = view._rectGame.maxX() - kRight;
        if (to.x - right > float(reach)) right = to.x;  // it stands at the very edge
        point.x = std::min(std::max(point.x, kLeft), right);
    }
    _movement.moveToPos(view.checkOutSide(point));
    _owner->_moveDelay = _owner->getAttackSpeed();
}

// --- What others tell it

void cBehaviorMoveToAttack::invoke(std::string_view event, cHero* other) {
    if (event == EVENT_CHECK_RELINK) checkRelink(other, false);
    if (event == EVENT_FORCE_RELINK) checkRelink(other, true);
    if (event == EVENT_CHECK_GET_HIT) checkGetHit(other);
}

void cBehaviorMoveToAttack::checkRelink(cHero* candidate, bool force) {
    if (!candidate || !_owner->isClassTanker() || !_owner->isCanAttack(candidate)) return;
    if (_heroTarget && !force) {
        bool holdsTarget = _heroTarget->_linkPartner == _owner || candidate == _heroTarget;
        if (holdsTarget || candidate->getDistance(_owner) > _heroTarget->getDistance(_owner)) return;
    }
    if (int slot = candidate->getLinkConnectAvail(_owner); slot != -1) link(candidate, slot);
}

void cBehaviorMoveToAttack::checkGetHit(cHero* attacker) {
    if (!attacker || !_heroTarget) return;
    if (_owner->isInRangeBlind(attacker) || !_owner->isCanAttack(attacker)) return;
    if (_heroTarget->isHeartObj()) return setHeroTarget(attacker);
    if (_owner->getArmyData()->getAttackAim().aim == cAttackType::AIM_TARGET) return;
    if (prefers(attacker, _heroTarget)) setHeroTarget(attacker);
}
