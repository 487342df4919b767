// The pictures that stand for an army on cards and in lists.
#include <algorithm>

#include "engine/base/text.h"
#include "game/core/utils.h"
#include "game/rules/army/army_data.h"
#include "game/rules/army/army_words.h"
#include "game/ui/figures/character_obj.h"

// There is no border and no background 2.
static int pictureOf(int value) {
    return value > 1 ? value + 1 : value;
}

Node* cArmyData::getAnim(int star) const {
    cCharacterObj* unit = getRenderObj("");
    unit->playRandomFrame("idle", true);
    unit->loadSkinStar(star);
    return unit->owner();
}

std::string cArmyData::getIconPromote(int level, const std::string& variant) const {
    std::string name = cUtils::lowerString(_id) + (variant.empty() ? "" : "_" + variant);
    return format("icons/promotion/card_%s_lv%d.png", name, std::min(level, 5));
}

std::string cArmyData::getBorder() const {
    return format("icons/promotion/card_border_%d.png", pictureOf(std::min(_rarity + getCurEvovle(), 3)));
}

std::string cArmyData::getBGLevel() const {
    return format("icons/promotion/text_bg_%d.png", pictureOf(_rarity));
}

std::string cArmyData::getBorderItem(int rarity) const {
    return format("icons/border/boder_item_%d.png", pictureOf(std::min(rarity == -1 ? _rarity : rarity, 3)));
}

std::string cArmyData::getClassTypeIcon() const {
    return cGameUtils::getIconClassType(_classType);
}
