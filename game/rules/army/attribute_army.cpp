#include "game/rules/army/attribute_army.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/text.h"
#include "game/rules/army/army_data.h"

// Healers heal by what others call their damage and attack speed.
bool cAttributeArmy::isHealer() const {
    return _armyData->getAttackType() == "buff_health";
}

bool cAttributeArmy::isMagicDamage() const {
    return _attr == "damage_range" && _armyData->isMagicAttack();
}

std::string cAttributeArmy::getName() const {
    if (isHealer() && _attr == "speed_attack") return cText::getText(text_main, "txt_attr_speed_buff");
    if (isHealer() && _attr == "damage_range") return cText::getText(text_main, "txt_attr_hp_buff");
    if (isMagicDamage()) return cText::getText(text_attribute, "damage_magic");
    std::string name = cText::getText(text_main, "txt_attr_" + _attr);
    return name.empty() ? cText::getText(text_attribute, _attr) : name;
}

std::string cAttributeArmy::getIcon() const {
    std::string picture = _attr;
    if (_attr == "damage_range") {
        if (_armyData->getClassType() == "ra_cleric") picture = "damage_range_mage";
        if (isHealer()) picture = "health_buff";
    }
    return format("game_play/attr_icon/%s.png", picture);
}

std::string cAttributeArmy::getValue(int level, int attributeLevel) const {
    if (!isArmor()) return _armyData->getAttribute(_attr, level);
    return format("%.1f", _armyData->getAttributeValue(_attr, level, attributeLevel, -1) * 10);
}

std::string cAttributeArmy::descKey() const {
    if (isHealer() && _attr == "speed_attack") return "txt_desc_attr_spd_buff_health";
    if (isHealer() && _attr == "damage_range") return "txt_desc_attr_buff_health";
    return "txt_desc_attr_" + (isMagicDamage() ? "damage_magic" : _attr);
}

static std::string perSecond(float seconds) {
    return format("%.1f", seconds > 0 ? 1 / seconds : 0);
}

std::string cAttributeArmy::getDesc(int level, int attributeLevel) const {
    std::string text = cText::getText(text_main, descKey());
    float value = _armyData->getAttributeValue(_attr, level, attributeLevel, -1);
    if (_attr == "speed_attack") {
        float shortest = _armyData->getAttkSpeedLimit();
        float interval = value > 0 ? std::max(shortest, 200 / value) : 0;
        return format(text, perSecond(interval), perSecond(shortest));
    }
    return isArmor() ? format(text, format("%.2f", (1 - 100 / (value + 100)) * 100)) : text;
}
