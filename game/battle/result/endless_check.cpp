#include "game/battle/result/endless_check.h"

#include "game/rules/campaign/location_map.h"
#include "game/rules/player/user_profiler.h"

static constexpr int kLocation = 1;  // of the endless map

static cLocationMap& map() {
    return *cSingleton<cLocationMap>::GetInstance();
}

cEndlessCheck::cEndlessCheck() : _bestRound(map().getBestEndless(kLocation)) {}

int cEndlessCheck::setCurRound(int round) {
    int more = round - _bestRound;
    if (more <= 0) return 0;
    _bestRound = round;
    player().addGiftPoint(more);
    map().setBestEndless(kLocation, round);
    map()._winSource = cLocationMap::NEW_ROUNDS;
    map()._winPoints += more;
    return more;
}
