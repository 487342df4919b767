#include "game/content/card_bar.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/action.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/data/data_balance.h"
#include "game/ui/counting.h"

void cCardBar::onAdd() {
    _bar = owner()->find<LoadingBar>("pbProcess");
    _count = owner()->find<Text>("lblExp");
    _max = owner()->find("lblMax");
    _countScale = _count->scale();
    _max->setVisible(false);
}

static int percentOf(int have, int need) {
    return int(int64_t(have) * 100 / std::max(need, 1));
}

static const char* countColor(int percent) {
    return percent < 100 ? "#FFFFFF#" : "#00FF00#";
}

void cCardBar::setPercent(int have, int need) {
    _count->setVisible(true);
    _max->setVisible(false);
    int percent = percentOf(have, need);
    _bar->setPercent(float(percent));
    _count->setMarkedText(format("%s%d/#FFFFFF#%d", countColor(percent), have, std::max(need, 1)));
}

void cCardBar::runToPercent(int from, int to, int need) {
    constexpr int kMostBeats = 10;
    constexpr float kBeat = 0.2f;
    setPercent(from, need);
    int begin = percentOf(from, need), end = percentOf(to, need),
        beats = std::clamp(to - from, 0, kMostBeats);
    if (begin < 100) _bar->run(LoadingTo::create(1, begin, end, {}));

    _count->stopAllActions();
    _count->setScale(_countScale);
    if (!beats) return;
    auto* count = HPCounting::create(float(beats) * kBeat, from, to);
    count->_useColor = true;
    count->_prefix = countColor(end);
    count->_suffix = format("/#FFFFFF#%d", std::max(need, 1));
    _count->run(count);
    auto beat =
        act::sequence({act::scaleTo(kBeat / 2, _countScale + 0.1f), act::scaleTo(kBeat / 2, _countScale)});
    _count->run(act::repeat(beats, beat));
}

void cCardBar::showFull() {
    _bar->stopAllActions();
    _bar->setPercent(100);
    _count->setVisible(false);
    _max->setVisible(true);
}

void cCardBar::showTalent(const std::string& name, int gained) {
    const cTalentObj& talent = cSingleton<cDataBalance>::GetInstance()->talentList()->getTalent(name);
    int have = talent.getCurMaterial(), need = talent.getCardRequire();
    if (talent.isMaxLevel())
        showFull();
    else if (gained)
        runToPercent(have - gained, have, need);
    else
        setPercent(have, need);
}
