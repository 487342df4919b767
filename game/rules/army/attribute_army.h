// How one attribute of one army is shown: its name, icon, value and description.
#pragma once

#include <string>

class cArmyData;

class cAttributeArmy {
public:
    cAttributeArmy(const cArmyData* army, std::string attr) : _armyData(army), _attr(std::move(attr)) {}

    std::string getName() const;
    std::string getIcon() const;
    std::string getValue(int level, int attributeLevel) const;  // at a battle level
    std::string getDesc(int level, int attributeLevel) const;
    bool isArmor() const { return _attr == "armor" || _attr == "armor_magic"; }  // shown ten times as high

private:
    bool isHealer() const;
    bool isMagicDamage() const;
    std::string descKey() const;

    const cArmyData* _armyData;
    std::string _attr;
};
