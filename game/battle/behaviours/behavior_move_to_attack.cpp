#include "game/battle/behaviours/behavior_move_to_attack.h"

// TODO: these are still empty.
void cBehaviorMoveToAttack::setHeroTarget(cHero*) {}
void cBehaviorMoveToAttack::checkRelink(cHero*, bool) {}
void cBehaviorMoveToAttack::cloneState(cBehaviorMoveToAttack*) {}
void cBehaviorMoveToAttack::onStateEnter() {}
void cBehaviorMoveToAttack::onStateUpdate(float) {}
void cBehaviorMoveToAttack::invoke(std::string_view, cHero*) {}
bool cBehaviorMoveToAttack::playsSkill() {
    return {};
}
void cBehaviorMoveToAttack::retarget() {}
void cBehaviorMoveToAttack::attackInReach() {}
void cBehaviorMoveToAttack::updateMovement() {}
void cBehaviorMoveToAttack::makeDecision() {}
void cBehaviorMoveToAttack::checkGetHit(cHero*) {}
void cBehaviorMoveToAttack::listenToGait() {}
