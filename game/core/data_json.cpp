/*
 * Serves JSON tables in two ways: the listed ones are loaded together when the singleton is made
 * and found by index, others are loaded by name on first request and kept.
 */
#include "game/core/data_json.h"

#include "game/core/singleton.h"

// Read across, then down, in the order of eJson, which indexes it.
static constexpr const char* JSON_URL[] = {
    "jsons/armies.ulo",        "jsons/castle.ulo",
    "jsons/orcs.ulo",          "jsons/spawn_enemies.ulo",
    "jsons/game_init.ulo",     "jsons/db_user.ulo",
    "jsons/shop.ulo",          "jsons/daily_reward.ulo",
    "jsons/triggers.ulo",      "jsons/user_level.ulo",
    "jsons/spawn_endless.ulo", "jsons/iap.ulo",
    "jsons/gift_stage.ulo",    "jsons/chest.ulo",
    "jsons/raid.ulo",          "jsons/enemy_reward.ulo",
    "jsons/special_offer.ulo", "jsons/items.ulo",
    "jsons/quests.ulo",        "jsons/spawns_list.ulo",
    "jsons/gift_group.ulo",    "jsons/quest_gift_circle.ulo",
    "jsons/boost_item.ulo",    "jsons/pvp.ulo",
    "jsons/training.ulo",      "jsons/black_market.ulo",
    "jsons/data_config.ulo",   "jsons/chest_army.ulo",
    "jsons/quest_daily.ulo",   "jsons/archievement.ulo",
};
static_assert(std::size(JSON_URL) == json_archievement + 1);

cDataJson::cDataJson() {
    for (const char* url : JSON_URL) _tables.emplace_back(url);
}

const ulo::Json& cDataJson::getJson(int index) {
    auto& tables = cSingleton<cDataJson>::GetInstance()->_tables;
    return index >= 0 && index < int(tables.size()) ? tables[size_t(index)] : ulo::Json::NOTHING;
}

const ulo::Json& cDataJson::getJson(const std::string& name) {
    // Finds or adds the entry in one step. It stays even if loading brought nothing, so a file is
    // tried once. A map doesn't move its entries, so references given out earlier remain valid
    // when more are added.
    auto [place, isNew] = cSingleton<cDataJson>::GetInstance()->_tablesByName.try_emplace(name);
    if (isNew) place->second.loadUrl("jsons/" + name);
    return place->second;
}
