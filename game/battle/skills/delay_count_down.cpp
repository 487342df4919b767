#include "game/battle/skills/delay_count_down.h"

#include <algorithm>

void cDelayCountDown::update(float dt) {
    if (duration == 0 || isPaused) return;
    if (elapsed < duration) {
        elapsed += dt;
    } else if (auto callback = onComplete) {
        callback();
    }
    showPercent();
}

void cDelayCountDown::showPercent() {
    if (bar && duration > 0) bar->setPercent(float(std::min(int(elapsed * 100 / duration), 100)));
}
