#include "game/battle/behaviours/behavior_attack.h"

// TODO: these are still empty.
cBehaviorAttack::cBehaviorAttack(cHero* owner, std::string animName)
    : cStateMachineBehavior(owner, std::move(animName)) {}
void cBehaviorAttack::checkMeleeAttack() {}
void cBehaviorAttack::cloneState(cBehaviorAttack*) {}
void cBehaviorAttack::onStateEnter() {}
void cBehaviorAttack::onStateUpdate(float) {}
void cBehaviorAttack::invoke(std::string_view, cHero*) {}
std::string cBehaviorAttack::getAnimIdle() const {
    return {};
}
std::string cBehaviorAttack::getAnimAtk() const {
    return {};
}
void cBehaviorAttack::makeDecicion() {}
void cBehaviorAttack::attack() {}
void cBehaviorAttack::attackDone() {}
void cBehaviorAttack::checkGetHit(cHero*) {}
void cBehaviorAttack::moveToAttack(cHero*) {}
