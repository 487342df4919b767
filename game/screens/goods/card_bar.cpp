#include "game/screens/goods/card_bar.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/rules/army/data_balance.h"
#include "game/ui/counting.h"

void cCardBar::onAdd() {
    _bar = owner()->find<LoadingBar>("pbProcess");
    _lblCount = owner()->find<Text>("lblExp");
    _lblMax = owner()->find("lblMax");
    if (_bar) _bar->setSliced(true);
    if (_lblCount) _baseScale = _lblCount->scale();
    if (_lblMax) _lblMax->setVisible(false);
}

void cCardBar::showFull() {
    _bar->stopAllActions();
    _bar->setPercent(100);
    _lblCount->setVisible(false);
    _lblMax->setVisible(true);
}

void cCardBar::showCount() {
    _bar->stopAllActions();
    _lblCount->stopAllActions();
    _lblCount->setScale(_baseScale);
    _lblCount->setVisible(true);
    _lblMax->setVisible(false);
}

static int percentOf(int have, int need) {
    return need == 0 ? 0 : int(std::clamp<int64_t>(int64_t(have) * 100 / need, -1, 1000));
}

static const char* colorOf(int percent) {
    return percent < 100 ? "#FFFFFF#" : "#00FF00#";
}

void cCardBar::setPercent(int have, int need) {
    if (!_bar || !_lblCount || !_lblMax) return;
    if (have == kNone && need == kNone) return showFull();
    showCount();
    need = std::max(need, 1);
    int percent = percentOf(have, need);
    _bar->setPercent(float(percent));
    _lblCount->setMarkedText(format("%s%d/#FFFFFF#%d", colorOf(percent), have, need));
}

void cCardBar::runToPercent(int from, int to, int need) {
    constexpr float kEach = 0.2f;  // seconds
    if (!_bar || !_lblCount || !_lblMax) return;
    if (to == kNone || need == kNone) return showFull();
    showCount();
    int percentFrom = percentOf(from, need), percentTo = percentOf(to, need);
    _bar->setPercent(float(percentFrom));
    if (percentFrom < 100) _bar->run(LoadingTo::create(1, percentFrom, percentTo, {}));

    int steps = std::clamp(to - from, 0, 10);
    auto* counting = HPCounting::create(float(steps) * kEach, from, to);
    counting->_prefix = colorOf(percentTo);
    counting->_suffix = format("/#FFFFFF#%d", need);
    counting->_useColor = true;
    _lblCount->run(counting);
    if (steps == 0) return;
    _lblCount->run(act::repeat(steps, act::sequence({act::scaleTo(kEach / 2, _baseScale + 0.1f),
                                                     act::scaleTo(kEach / 2, _baseScale)})));
}

void cCardBar::showTalent(const std::string& name, int gained) {
    const cTalentObj& talent = balance().talentList()->getTalent(name);
    int have = talent.getCurMaterial(), need = talent.getCardRequire();
    if (talent.isMaxLevel()) return setPercent(kNone, kNone);
    gained > 0 ? runToPercent(have - gained, have, need) : setPercent(have, need);
}
