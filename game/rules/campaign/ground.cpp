#include "game/rules/campaign/ground.h"

#include <algorithm>
#include <array>
#include <string_view>
#include <utility>

#include "game/core/data_json.h"
#include "game/rules/campaign/stage.h"

static constexpr std::array kMeadow{
    "map/bg_2.png",           "map/meadow_morning.png", "map/meadow_evening.png", "map/meadow_autumn.png",
    "map/night.png",          "map/meadow_rain.png",    "map/meadow_snow.png",    "map/meadow_frost.png",
    "map/meadow_heather.png", "map/meadow_omen.png"};
static constexpr std::array kDesert{
    "map/map_sand.png",     "map/desert_morning.png", "map/desert_evening.png", "map/desert_bloom.png",
    "map/desert_night.png", "map/desert_storm.png",   "map/desert_red.png",     "map/desert_salt.png",
    "map/desert_dusk.png",  "map/desert_omen.png"};

std::string groundOf(int location, int stage) {
    constexpr size_t kStages = 10;
    const auto& grounds = location == 2 ? kDesert : kMeadow;
    return grounds[size_t(stage) / kStages % grounds.size()];
}

std::string groundOf(const cStage& stage) {
    if (stage.getModeGame() == cStage::ARENA) return "map/map_pvp_2.png";
    if (stage.getModeGame() == cStage::CAMPAIGN) return groundOf(stage.getLocation(), stage.getLevel());
    if (stage.getIsRecord()) return groundOf(stage.getLocation(), 0);
    return cDataJson::getJson(json_spawn_endless).at(stage.getMapUrl()).toString("place", kDesert[0]);
}

std::string weatherOf(const std::string& ground) {
    constexpr std::array<std::pair<std::string_view, const char*>, 5> kWeathers{{
        {"map/meadow_autumn.png", "game_play/weather/leaves.csb"},
        {"map/meadow_rain.png", "game_play/weather/rain.csb"},
        {"map/meadow_snow.png", "game_play/weather/snow.csb"},
        {"map/meadow_frost.png", "game_play/weather/snow.csb"},
        {"map/desert_storm.png", "game_play/weather/sand.csb"},
    }};
    auto row = std::ranges::find(kWeathers, ground, &decltype(kWeathers)::value_type::first);
    return row == kWeathers.end() ? "" : row->second;
}
