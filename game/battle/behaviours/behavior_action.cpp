#include "game/battle/behaviours/behavior_action.h"

// TODO: these are still empty.
void cBehaviorAction::playAnim(const std::string&, int) {}
void cBehaviorAction::onStateEnter() {}
void cBehaviorAction::onStateExit() {}
