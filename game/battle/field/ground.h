// The picture of the place where a battle is fought.
#pragma once

#include "game/rules/campaign/stage.h"

inline const char* groundOf(const cStage& stage) {
    if (stage.getModeGame() == cStage::ARENA) return "map/map_pvp_2.png";
    bool isChallenge = stage.getModeGame() == cStage::SPECIAL_MAP && !stage.getIsRecord();
    return isChallenge || stage.getLocation() == 2 ? "map/map_sand.png" : "map/bg_2.png";
}
