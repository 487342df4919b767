#include "game/battle/behaviours/behavior_celeb.h"

// TODO: these are still empty.
void cBehaviorCeleb::onStateEnter() {}
