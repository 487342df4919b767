#include "game/battle/behaviours/simple_moves.h"

// TODO: these are still empty.
void cBehaviorMoveTo::onStateEnter() {}
void cBehaviorMoveTo::onStateUpdate(float) {}
void cBehaviorMoveToAppear::onStateUpdate(float) {}
void cBehaviorMoveToAppear::onStateExit() {}
void cBehaviorMoveAround::onStateEnter() {}
void cBehaviorMoveAround::onStateUpdate(float) {}
void cBehaviorMoveAround::checkPosMoveTo() {}
