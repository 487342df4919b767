#include "game/battle/behaviours/behavior_die.h"

// TODO: these are still empty.
void cBehaviorDie::onStateEnter() {}
void cBehaviorDie::onStateUpdate(float) {}
void cBehaviorDie::end() {}
void cBehaviorRevive::onStateEnter() {}
void cBehaviorRevive::onStateUpdate(float) {}
void cBehaviorRevive::standUp() {}
