#include "game/battle/behaviours/behavior_celeb.h"

void cBehaviorCeleb::onStateEnter() {
    playOnce();
}
