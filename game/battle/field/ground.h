// The picture of the place where a battle is fought.
#pragma once

#include <array>
#include <string>

#include "game/core/data_json.h"
#include "game/rules/campaign/stage.h"

// Every ten stages of a map have their time of day, season or weather.
inline std::string groundOf(const cStage& stage) {
    constexpr size_t kStages = 10;
    constexpr std::array kMeadow{"map/bg_2.png",          "map/meadow_morning.png", "map/meadow_evening.png",
                                 "map/meadow_autumn.png", "map/night.png",          "map/meadow_rain.png",
                                 "map/meadow_snow.png",   "map/meadow_frost.png",   "map/meadow_heather.png",
                                 "map/meadow_omen.png"};
    constexpr std::array kDesert{"map/map_sand.png",     "map/desert_morning.png", "map/desert_evening.png",
                                 "map/desert_bloom.png", "map/desert_night.png",   "map/desert_storm.png",
                                 "map/desert_red.png",   "map/desert_salt.png",    "map/desert_dusk.png",
                                 "map/desert_omen.png"};
    if (stage.getModeGame() == cStage::ARENA) return "map/map_pvp_2.png";
    bool isChallenge = stage.getModeGame() == cStage::SPECIAL_MAP && !stage.getIsRecord();
    if (isChallenge)
        return cDataJson::getJson(json_spawn_endless).at(stage.getMapUrl()).toString("place", kDesert[0]);
    size_t part = stage.getIsRecord() ? 0 : size_t(stage.getLevel()) / kStages;
    return stage.getLocation() == 2 ? kDesert[part % kDesert.size()] : kMeadow[part % kMeadow.size()];
}
