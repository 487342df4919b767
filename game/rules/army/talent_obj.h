// A talent (a skill) of one army: its formulas, its level, and what the next level costs. A value: copies
// read and write the same saved progress, and so do armies that share a talent's name.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/expo_value.h"
#include "game/core/json.h"

class cArmyData;

class cTalentObj {
public:
    using Attrs = std::map<std::string, cExpoValue, std::less<>>;  // evaluated at the talent's level
    using AttrsByStar = std::map<std::string, std::vector<cExpoValue>, std::less<>>;

    void setArmyData(cArmyData* army);  // before load(): the highest level depends on the army's rarity
    void setArmyID(std::string id) { _armyId = std::move(id); }
    void load(const ulo::Json& entry);  // a member of an army file's "talents"

    const std::string& getKey() const { return _name; }  // as in files and save keys
    const std::string& getArmyId() const { return _armyId; }
    int getArmyRarity() const;
    std::string getName() const;  // in the player's language
    std::string getDesc() const;  // with its values, and colour marks
    std::string getIconUrl() const;

    // --- Progress
    int getLevel() const;  // 0 while locked
    int getMaxLevel() const { return _maxLevel; }
    bool isMaxLevel() const { return getLevel() >= _maxLevel; }
    bool isLevelRequire(int armyLevel) const { return getLevel() + _levelUnlock <= armyLevel; }
    int getCurMaterial() const;  // its cards
    void addMaterial(int amount);
    bool isCardWanted() const;  // those it has don't suffice for all levels to come

    // What the next level takes, in gold and in cards, and whether the player has it.
    int getPrice() const;
    int getCardRequire() const;
    bool isMoneyRequire() const;
    bool isCardRequired() const { return getCurMaterial() >= getCardRequire(); }
    bool isCanUpgrade() const { return !isMaxLevel() && isMoneyRequire() && isCardRequired(); }
    bool upLevel();  // pays and raises the level, or does nothing

    // --- Values; 0 for attributes that it lacks
    float getValue(std::string_view attr) const;
    float getNextValue(std::string_view attr) const;
    float getIncreaseValue(std::string_view attr) const;
    float getValueByStar(std::string_view attr, int star) const;
    const Attrs& getAttrs() const { return _attrs; }
    const AttrsByStar& getAttrsByStar() const { return _attrsByStar; }

    // --- From the file
    int getEvovleUnlock() const { return _evovleUnlock; }
    void setEvovleUnlock(int evolve) { _evovleUnlock = evolve; }
    int getLevelUnlock() const { return _levelUnlock; }  // army level; above 0 the talent starts locked
    void setLevelUnlock(int level) { _levelUnlock = level; }
    const ulo::Json& getJsonAttrData() const { return *_jsonAttrData; }
    void setJsonAttrData(const ulo::Json& attrs) { _jsonAttrData = &attrs; }
    const ulo::Json& getJsonData() const { return *_jsonData; }
    void setJsonData(const ulo::Json& entry) { _jsonData = &entry; }
    float getBounceForce() const { return _bounceForce; }
    void setBounceForce(float force) { _bounceForce = force; }

private:
    mutable cArmyData* _army = nullptr;
    std::string _armyId;
    Attrs _attrs;
    AttrsByStar _attrsByStar;
    std::string _name;
    int _evovleUnlock = 0, _levelUnlock = 0, _maxLevel = 0;
    const ulo::Json* _jsonAttrData = &ulo::Json::NOTHING;
    const ulo::Json* _jsonData = &ulo::Json::NOTHING;
    float _bounceForce = 0;
};
