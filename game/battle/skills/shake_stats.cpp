#include "game/battle/skills/shake_stats.h"

#include "game/battle/game_view.h"
#include "game/core/utils.h"

std::optional<cShakeStats> cShakeStats::read(std::string_view text) {
    auto parts = cUtils::cut(text, ",");
    if (parts.size() != 4) return {};
    auto number = [&](size_t i) { return cUtils::toFloat(parts[i], -1); };
    return cShakeStats{number(0), number(1), number(2), number(3)};
}

void cShakeStats::makeShake() const {
    battle().makeShake(duration, speedX, speed, magnitude);
}
