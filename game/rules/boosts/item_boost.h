// A timed boost as the table has it, at one of its levels.
#pragma once

#include <string>

#include "game/core/json.h"
#include "game/rules/goods/unit_content.h"

class cItemBoost {
public:
    cItemBoost() = default;
    explicit cItemBoost(const std::string& id) { setType(id, 1); }
    void setType(const std::string& id, int level);
    void setLevel(int level);  // from 1; beyond the table's last level it stays there

    int getCurLevel() const;  // the player's; a boost that was at its highest level begins anew when it ends
    int getPercent(int level) const;
    int getTimeAvail() const;  // seconds that one use brings

    // Pays for one use, or tells the player what is missing. With `extend` the time left is kept.
    bool buy(bool extend) const;

    const std::string& getId() const { return _id; }
    const std::string& getType() const { return _type; }  // what it raises: "hp", "atk", "atk_speed", "gold"
    int getValue() const { return _value; }               // by how many per cent
    const cUnitContent& getPrice() const { return _price; }
    const std::string& getIcon() const { return _icon; }
    std::string getTitle() const;
    std::string getDesc() const;           // may have colour marks
    std::string getDesc(int index) const;  // at another level, counted from 0

private:
    int indexOf(int level) const;
    std::string describe(int value) const;

    const ulo::Json* _values = &ulo::Json::NOTHING;
    std::string _id, _icon, _type;
    int _levelIndex = 0, _value = 0;
    float _timeAvail = 0;  // minutes
    cUnitContent _price;
};
