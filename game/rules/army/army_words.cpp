#include "game/rules/army/army_words.h"

#include <algorithm>

#include "game/ui/colours.h"

const std::map<std::string, std::string, std::less<>> ICON_CLASS_TYPE{
    {"fighter", "icons/icon_type/icon_sword.png"},  {"ranger", "icons/icon_type/icon_bow.png"},
    {"cleric", "icons/icon_type/icon_cross.png"},   {"ra_cleric", "icons/icon_type/icon_cane.png"},
    {"fi_ranger", "icons/icon_type/icon_wing.png"}, {"fi_cleric", "icons/icon_type/icon_shield.png"},
};

std::string cGameUtils::getIconClassType(std::string_view armyClass) {
    auto found = ICON_CLASS_TYPE.find(armyClass);
    return found != ICON_CLASS_TYPE.end() ? found->second : ICON_CLASS_TYPE.at("fighter");
}

int cGameUtils::getRarityId(std::string_view name) {
    auto found = std::find(RARITY_NAME.begin(), RARITY_NAME.end(), name);
    return found != RARITY_NAME.end() ? int(found - RARITY_NAME.begin()) : 0;
}

Color cGameUtils::getColorRarity(int rarity) {
    return colours::kRarityLight[size_t(std::clamp(rarity, 0, 3))];
}
