#include "game/screens/raid/node_air_ship.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/text.h"
#include "game/rules/raid/raid_system.h"
#include "game/ui/countdown.h"
#include "game/ui/counting.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

static cRaidSystem& raids() {
    return *cSingleton<cRaidSystem>::GetInstance();
}

void cNodeAirShip::onAdd() {
    _lblLevel = owner()->find<Text>("bg_level/lblLevel");
    _lblExp = owner()->find<Text>("node_exp/lblExp");
    _bar = owner()->find<LoadingBar>("node_exp/pbProcess");
    if (Node* page = owner()->parent()) _lblReset = page->find<Text>("root/lblReset");
    if (Node* ship = owner()->find("air_ship")) {
        cNodeAction::playEffect(ship, "nodes/air_ship.csb", "idle");
        hideParts(ship, {"root/btn_raid"});
    }
}

void cNodeAirShip::load() {
    const cAirShip& ship = raids().getAirShip();
    int level = ship.getCurLevel() + 1, exp = ship.getCurExp(), most = ship.getRequireExp();
    if (_lblLevel) _lblLevel->setText(std::to_string(level));
    if (_lblExp) _lblExp->setText(most < 0 ? cText::getText(text_ui, "max") : format("%d/%d", exp, most));
    fill(exp, most, _lastExp >= 0 && level > _lastLevel);
    _lastExp = exp;
    _lastLevel = level;
    countDown();
}

void cNodeAirShip::fill(int exp, int most, bool isLevelUp) {
    if (!_bar) return;
    auto percent = [most](int points) { return most > 0 ? std::min(points * 100 / most, 100) : 0; };
    int from = percent(std::max(_lastExp, 0)), to = most < 0 ? 100 : percent(exp);
    _bar->stopAllActions();
    if (_lastExp < 0 || most < 0) return _bar->setPercent(float(to));
    auto run = [](int start, int end) { return LoadingTo::create(0.5f, start, end, {}); };
    _bar->run(isLevelUp ? act::sequence({run(from, 100), run(0, to)}) : run(from, to));
}

void cNodeAirShip::countDown() {
    if (!_lblReset) return;
    auto renew = [this] {
        raids().loadRaid();
        countDown();
        if (auto callback = _callBackReset) callback();
    };
    Countdown::run(_lblReset, [] { return raids().getTimeLeftReset(); }, renew);
}
