#include "game/ui/figures/eyes.h"

void cEyes::playActionLoop(const std::string& name) {
    if (!_isEnable || !_eyes || !_eyes->isAnimExist(name)) return;
    _curAnimName = name;
    _eyes->playActionLoop(name);
}

void cEyes::playActionNoLoop(const std::string& name, std::function<void()> ended) {
    if (!_isEnable || !_eyes || !_eyes->isAnimExist(name)) return;
    _curAnimName = name;
    _eyes->playActionNoLoop(name, std::move(ended));
}

void cEyes::playThenIdle(const std::string& name) {
    playActionNoLoop(name, [this] { playActionLoop("idle"); });
}

void cEyes::setSpeedUp(float factor) {
    if (_eyes) _eyes->setSpeedUp(factor);
}
