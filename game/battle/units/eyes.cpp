#include "game/battle/units/eyes.h"

// TODO: these are still empty.
void cEyes::playActionLoop(const std::string&) {}
void cEyes::playThenIdle(const std::string&) {}
void cEyes::setSpeedUp(float) {}
void cEyes::playActionNoLoop(const std::string&, std::function<void()>) {}
