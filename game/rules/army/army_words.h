// Words that army files, save keys and texts share.
#pragma once

#include <array>
#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/base/geometry.h"

inline constexpr std::array HERO_CLASS_STR{"ranger", "tanker", "fly", "buff", "spirit"};  // "class" of a file
inline constexpr std::array HERO_CLASSES{"fighter",   "ranger",    "cleric",
                                         "ra_cleric", "fi_ranger", "fi_cleric"};
inline constexpr std::array RARITY_NAME{"common", "rare", "epic", "legendary"};

// What the player may improve, in the order of the screens.
inline constexpr std::array ATTRIBUTE_INFOS{
    "damage_range", "damage_melee", "health", "range_attack", "speed_move",       "type",
    "speed_attack", "armor",        "mana",   "hp_magic",     "hp_magic_recover", "range_aoe",
    "armor_magic",
};
// What the evolve panel compares.
inline constexpr std::array ATTRIBUTE_EVOVLE_INFOS{"damage_range", "damage_melee", "health", "armor",
                                                   "armor_magic"};

// Pictures of the army classes.
extern const std::map<std::string, std::string, std::less<>> ICON_CLASS_TYPE;

namespace cGameUtils {
std::string getIconClassType(std::string_view armyClass);
int getRarityId(std::string_view name);
Color getColorRarity(int rarity);
}
