#include "game/battle/behaviours/behavior_bounce.h"

// TODO: these are still empty.
void cBehaviorBounce::setActive() {}
void cBehaviorBounce::onStateEnter() {}
void cBehaviorBounce::onStateUpdate(float) {}
