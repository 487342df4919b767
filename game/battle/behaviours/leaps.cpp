#include "game/battle/behaviours/leaps.h"

#include "game/battle/attacks/attack_info.h"
#include "game/battle/behaviours/state_machine.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/behaviours/tactical_movement.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/hero_skill.h"
#include "game/core/random.h"
#include "game/ui/figures/character_obj.h"

// --- Dash

void cBehaviorDash::setTarget(cHero* target, float speedFactor) {
    constexpr float kBeyond = 60, kBeforeCastle = 15;
    _heroTarget = target;
    _speedFactor = speedFactor;
    _isRunning = false;
    Vec2 way = target->position() - _owner->position();
    _destination = target->isHeartObj()
                       ? beforeCastle(*_owner, *target, kBeforeCastle)
                       : battle().moveInside(target->position() + way.normalized() * kBeyond);
    _owner->checkDirect(way);
    _owner->getAnim()->playAction("dash_prepare", [this] { run(); });
}

void cBehaviorDash::run() {
    _isRunning = true;
    _owner->getAnim()->playAction("dash");
}

void cBehaviorDash::onStateUpdate(float /*dt*/) {
    if (!_heroTarget || !_heroTarget->isCanTarget()) return giveUp();
    if (!_isRunning) return;
    float speed = _owner->getSpeed() * _speedFactor;
    _owner->updateMovement(_destination, speed);
    if (_owner->position().distanceTo(_destination) <= speed + 5) arrive();
}

void cBehaviorDash::arrive() {
    _isRunning = false;
    cCharacterObj* rig = _owner->getAnim();
    atHitFrame("dash_end", [this, rig] {
        rig->getAction("dash_end").playSound();
        if (auto hit = std::exchange(hitCallback, nullptr)) hit();
    });
    rig->playAction("dash_end", [this] { _owner->getStateMachine()->removePriorityState(false); });
}

void cBehaviorDash::giveUp() {
    _owner->getStateMachine()->removePriorityState(false);
    if (_owner->isOrc())
        _owner->findHeroTarget();
    else
        _owner->setStateBehavior(STATE_IDLE);
}

// --- Jump

void cBehaviorJumpToSlam::onStateEnter() {
    cStateMachineBehavior::onStateEnter();
    _owner->setSubState(cHero::SUB_JUMPING, true);
}

void cBehaviorJumpToSlam::setTarget(cHero* target) {
    constexpr float kBeforeCastle = 30, kBelow = 10;
    constexpr int kAround = 15;
    _heroTarget = target;
    _airTime = 0;
    Vec2 start = _owner->position();
    if (target->isHeartObj()) {
        _landing = beforeCastle(*_owner, *target, kBeforeCastle);
    } else {
        float x = float(Random::between(-kAround, kAround));
        float y = float(Random::between(-kAround, kAround));
        _landing = battle().moveInside(target->getCenterPos() + Vec2{x, y});
    }
    _landing.y -= kBelow;
    _owner->checkDirect(_landing - start);
    atHitFrame("jump_prepare", [start] {
        constexpr const char* kSmoke = "armies/army_cat_iron_fist_smoke.csb";
        battle().addEffectForeground(start, kSmoke, 0.375f);
    });
    _owner->getAnim()->playAction("jump_prepare", [this] { setInAir(true); });
}

void cBehaviorJumpToSlam::setInAir(bool inAir) {
    _isInAir = inAir;
    _owner->setVisibleTopBar(!inAir);
    if (Node* shadow = _owner->getNodeShadow()) shadow->setVisible(!inAir);
}

void cBehaviorJumpToSlam::onStateUpdate(float dt) {
    constexpr float kInAir = 0.5f;
    if (!_isInAir) return;
    _airTime += dt;
    if (_airTime >= kInAir) land();
}

void cBehaviorJumpToSlam::land() {
    _owner->setPosHero(_landing);
    setInAir(false);
    atHitFrame("skill", [this] { slam(); });
    _owner->getAnim()->playAction("skill", [this] { goOn(); });
}

void cBehaviorJumpToSlam::slam() {
    _owner->getAnim()->getAction("skill").playSound();
    auto* skill = _owner->getSkill("skill_grand_slam");
    if (!skill) return;
    skill->activeSkill();
    float stunTime = skill->getValue("stun_time");
    cAttackInfo hit(int(skill->getValue("damage_percent") * float(_owner->getDamage()) / 100), _owner);
    hit.bounceForce = skill->getBounceForce();
    cRangeAOE area;
    area.setRange(_landing, int(skill->getValue("attribute_radius_w")),
                  int(skill->getValue("attribute_radius_h")));
    _owner->enemies().forEachHero([&](cHero& unit) {
        if (!unit.isCanTarget() || !_owner->isCanAttack(&unit) || !unit.isInRangeAOECenter(area)) return;
        unit.getHit(hit, false);
        unit.getStunSkill(stunTime, false);
    });
}

void cBehaviorJumpToSlam::goOn() {
    _owner->getStateMachine()->removePriorityState(false);
    auto* state = _owner->isDestroy() ? nullptr : _owner->getCurState();
    if (state) state->invoke(EVENT_FORCE_RELINK, _heroTarget);
}

void cBehaviorJumpToSlam::onStateExit() {
    _owner->setSubState(cHero::SUB_JUMPING, false);
    if (_isInAir) setInAir(false);
}
