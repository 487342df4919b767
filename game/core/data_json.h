// The game's static JSON tables, read once.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/core/json.h"

enum eJson {
    json_armies,
    json_castle,
    json_orcs,
    json_spawn_enemies,
    json_game_init,
    json_db_user,
    json_shop,
    json_daily_reward,
    json_triggers,
    json_user_level,
    json_spawn_endless,
    json_iap,
    json_gift_stage,
    json_chest,
    json_raid,
    json_enemy_reward,
    json_special_offer,
    json_items,
    json_quests,
    json_spawns_list,
    json_gift_group,
    json_quest_gift_circle,
    json_boost_item,
    json_pvp,
    json_training,
    json_black_market,
    json_data_config,
    json_chest_army,
    json_quest_daily,
    json_archievement,
};

class cDataJson {
public:
    cDataJson();

    static const ulo::Json& getJson(int index);  // of eJson
    // A further file under "jsons/", read when it is first asked for: "orcs/zombie_walker.json".
    static const ulo::Json& getJson(const std::string& name);

private:
    std::vector<ulo::Json> _tables;
    std::map<std::string, ulo::Json> _tablesByName;
};
