// Levels as saves have them. These come from other devices and versions, too, and may hold anything; what
// they say beyond all tables would keep a phone busy for ever.
#pragma once

#include <algorithm>

#include "game/core/data_set.h"

inline constexpr int kHighestLevel = 500, kHighestEvolve = 10, kHighestTalent = 50;

inline int savedLevel(const cDataSet& saved, std::string_view key, int highest) {
    return std::clamp(saved.getInt(key), 0, highest);
}
