#include "game/ui/countdown.h"

#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/text.h"
#include "game/core/utils.h"

std::string daysText(int days) {
    return days == 1 ? cText::getText(text_main, "txt_one_day")
                     : format(cText::getText(text_main, "txt_day_param"), days);
}

void Countdown::run(Text* label, std::function<int()> secondsLeft, std::function<void()> over,
                    const std::string& before) {
    auto* countdown = make<Countdown>(std::move(secondsLeft), std::move(over), before);
    label->stopAllActions();
    label->setText(countdown->words(countdown->_secondsLeft()));
    label->run(countdown);
}

Countdown::Countdown(std::function<int()> secondsLeft, std::function<void()> over, std::string before)
    : _secondsLeft(std::move(secondsLeft)), _over(std::move(over)), _before(std::move(before)) {}

double Countdown::step(double seconds) {
    constexpr double kGoesOn = -1;
    if (!target()) return seconds;
    int64_t now = Clock::unixTime();
    if (std::exchange(_asked, now) == now) return kGoesOn;
    int left = _secondsLeft();
    static_cast<Text*>(target())->setText(words(left));
    if (left > 0) return kGoesOn;
    if (auto over = std::exchange(_over, nullptr)) over();
    return seconds;
}

std::string Countdown::words(int seconds) const {
    constexpr int kDay = 86400;
    if (seconds >= 2 * kDay) return _before + daysText(seconds / kDay);
    return _before + cUtils::FormatTime(seconds, true);
}

Ref<Action> Countdown::copy() const {
    return makeRef<Countdown>(_secondsLeft, _over, _before);
}

static void countDown(Text* label, int seconds, std::function<void()> callback, const std::string& before) {
    auto left = [end = cUtils::getCurTime(seconds)] { return end - cUtils::getCurTime(); };
    Countdown::run(label, left, std::move(callback), before);
}

void cGameUtils::runEffectTimeLeft(Text* label, int seconds, std::function<void()> callback) {
    countDown(label, seconds, std::move(callback), cText::getText(text_main, "txt_end_in"));
}

void cGameUtils::runEffectTimeLeft2(Text* label, int seconds, std::function<void()> callback) {
    countDown(label, seconds, std::move(callback), "");
}
