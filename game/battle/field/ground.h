// The picture of the place where a battle is fought.
#pragma once

#include <string>

#include "game/core/data_json.h"
#include "game/rules/campaign/stage.h"

inline std::string groundOf(const cStage& stage) {
    constexpr const char *kMeadow = "map/bg_2.png", *kDesert = "map/map_sand.png";
    if (stage.getModeGame() == cStage::ARENA) return "map/map_pvp_2.png";
    bool isChallenge = stage.getModeGame() == cStage::SPECIAL_MAP && !stage.getIsRecord();
    if (isChallenge)
        return cDataJson::getJson(json_spawn_endless).at(stage.getMapUrl()).toString("place", kDesert);
    return stage.getLocation() == 2 ? kDesert : kMeadow;
}
