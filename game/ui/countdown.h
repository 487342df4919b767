// A label that shows how long something still takes.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/action.h"

class Text;

std::string daysText(int days);  // "1 day"

class Countdown : public Action {
public:
    // Asks `secondsLeft` each second, so the label is right also after a time in the background, or when the
    // wait has changed. `over` comes once, when nothing is left, and may start the next one. Replaces what
    // runs on the label.
    static void run(Text* label, std::function<int()> secondsLeft, std::function<void()> over = {},
                    const std::string& before = "");

    Countdown(std::function<int()> secondsLeft, std::function<void()> over, std::string before);
    double step(double seconds) override;
    Ref<Action> copy() const override;

private:
    std::string words(int seconds) const;

    std::function<int()> _secondsLeft;
    std::function<void()> _over;
    std::string _before;
    int64_t _asked = 0;  // in which second
};

namespace cGameUtils {
// The same for a number of seconds that can't be asked again.
void runEffectTimeLeft(Text* label, int seconds, std::function<void()> callback = {});  // "End in "
void runEffectTimeLeft2(Text* label, int seconds, std::function<void()> callback = {});
}
