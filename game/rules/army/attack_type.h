// Whom a unit turns to when it is hit.
#pragma once

#include <string>

#include "game/core/json.h"

struct cAttackType {
    static constexpr const char* AIM_TARGET = "target";  // keeps its target
    static constexpr const char* AIM_ALL = "all";        // may turn to a nearer attacker, as any other word

    void loadData(const ulo::Json& attack);  // of an army file; without one nothing changes

    std::string aim = AIM_ALL;
};
