#include "game/battle/spare/health_bar_total.h"

#include "engine/base/text.h"

void cHealthBarTotal::onAdd() {
    for (int team : {0, 1}) {
        auto* bar = owner()->find<LoadingBar>(format("health_%d/pbCur", team));
        if (bar) bar->setPercent(100);
        _bars[size_t(team)] = bar;
    }
    _max = _cur = {};
}

void cHealthBarTotal::setHealth(int team, int health) {
    _max[size_t(team)] = _cur[size_t(team)] = health;
}

void cHealthBarTotal::setLostHealth(int team, int lost) {
    _cur[size_t(team)] -= lost;
    if (auto* bar = _bars[size_t(team)].get()) bar->setPercent(float(percent(team)));
}

int cHealthBarTotal::percent(int team) const {
    int max = _max[size_t(team)];
    return max ? int(int64_t(_cur[size_t(team)]) * 100 / max) : 0;
}

int cHealthBarTotal::getStar(int team) const {
    int left = percent(team);
    return left > 89 ? 3 : left > 74 ? 2 : left > 49 ? 1 : 0;
}
