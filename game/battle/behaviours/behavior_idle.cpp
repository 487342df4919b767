#include "game/battle/behaviours/behavior_idle.h"

// TODO: these are still empty.
void cBehaviorIdle::onStateEnter() {}
void cBehaviorIdle::onStateUpdate(float) {}
void cBehaviorIdle::invoke(std::string_view, cHero*) {}
void cBehaviorIdle::makeDecision() {}
void cBehaviorIdle::checkPosMoveTo() {}
void cBehaviorIdle::lookAround() {}
