#include "game/core/wait.h"

#include <algorithm>

void Wait::begin(int seconds) const {
    _saved.setInt(_key, _now + seconds);
}

void Wait::shorten(int seconds) const {
    begin(std::max(0, left() - seconds));
}

int Wait::left() const {
    int64_t left = int64_t(_saved.getInt(_key)) - _now;
    if (left <= _seconds) return int(std::max<int64_t>(0, left));
    constexpr bool kSave = true, kSilent = true;  // who listens to the set may be asking just now
    _saved.setInt(_key, _now + _seconds, kSave, kSilent);
    return _seconds;
}
