#include "game/rules/army/army_words.h"

#include <algorithm>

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
    switch (rarity) {
        case 1:
            return {0, 255, 246};
        case 2:
            return {219, 0, 255};
        case 3:
            return {255, 0, 122};
        default:
            return {105, 255, 0};
    }
}
