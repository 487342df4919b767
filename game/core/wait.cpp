#include "game/core/wait.h"

#include <algorithm>

Wait Wait::forDay(cDataSet& saved, std::string key) {
    Wait day(saved, std::move(key), cUtils::getTimeLeftDay());
    day._longest = 25 * 3600;  // when an hour comes back in autumn
    return day;
}

int Wait::left() const {
    int64_t left = int64_t(_saved.getInt(_key)) - _now;
    if (left <= _longest) return int(std::max<int64_t>(0, left));
    constexpr bool kSave = true, kSilent = true;  // who listens to the set may be asking just now
    _saved.setInt(_key, _now + _longest, kSave, kSilent);
    return _longest;
}
