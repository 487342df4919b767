// The time until a skill is ready again, and the bar that shows it.
#pragma once

#include <functional>

#include "engine/widgets/bars.h"

class cDelayCountDown {
public:
    void update(float dt);
    bool isReady() const { return duration != 0 && elapsed >= duration; }  // without a duration never
    void restart() { elapsed = 0; }
    void showPercent();

    float duration = 0, elapsed = 0;  // seconds
    bool isPaused = false;            // while the skill is being played
    Weak<LoadingBar> bar;
    std::function<void()> onComplete;  // in each update from then on, until it is restarted
};
