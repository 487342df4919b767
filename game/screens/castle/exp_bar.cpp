#include "game/screens/castle/exp_bar.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/sound.h"
#include "game/ui/counting.h"

static constexpr float kFill = 0.5f, kLevel = 0.45f, kStay = 1;  // seconds

static int percent(int exp, int most) {
    return most ? int(int64_t(exp) * 100 / most) : 0;
}

static void playRise() {
    cSound::playSFX("sounds/upgrade.mp3");
}

void cExpBar::onAdd() {
    _bar = owner()->find<LoadingBar>("pbProcess");
    _lblExp = owner()->find<Text>("lblExp");
}

void cExpBar::setValue(int oldLevel, int newLevel, int oldExp, int oldExpMax, int newExp, int newExpMax) {
    if (!_bar || !_lblExp) return;
    int levels = std::max(0, newLevel - oldLevel);
    int start = percent(oldExp, oldExpMax), target = percent(newExp, newExpMax);
    owner()->setVisible(true);
    _bar->stopAllActions();
    _lblExp->stopAllActions();
    _bar->setPercent(float(start));
    _lblExp->setText(format("%d%%", start));
    if (auto* level = owner()->find<Text>("lblLevel")) {
        level->stopAllActions();
        level->setText(std::to_string(oldLevel));
        level->run(HPCounting::create(float(levels + 1) * kLevel, oldLevel, newLevel));
    }
    playRise();
    if (levels == 0) return fill(start, target, [this] { end(); });
    fill(start, 100, [=, this] {
        playRise();
        fillLevels(levels - 1, target);
    });
}

// Bar and label run side by side.
void cExpBar::fill(int from, int to, std::function<void()> then) {
    auto* counting = HPCounting::create(kFill, from, to);
    counting->_suffix = '%';
    _lblExp->run(counting);
    _bar->run(act::sequence({LoadingTo::create(kFill, from, to, {}), act::call(std::move(then))}));
}

void cExpBar::fillLevels(int levels, int target) {
    if (levels == 0) return fill(0, target, [this] { end(); });
    fill(0, 100, [=, this] {
        if (levels == 1) playRise();
        fillLevels(levels - 1, target);
    });
}

void cExpBar::end() {
    _bar->run(act::sequence({act::delay(kStay), act::call([this] {
                                 owner()->setVisible(false);
                                 if (auto callback = _callBackEnd) callback();
                             })}));
}
