// A reward, a price or a condition, as tables write it: "type:id:value", such as "money:gold:100".
#pragma once

#include <string>

enum eContent {
    content_money,
    content_material_skill,
    content_castle_material,
    content_gem,
    content_item_active,
    content_army_unlock,
    content_location,  // a stage reached
    content_chest,
    content_item,
    content_random,
    content_weapon,
    content_head,
    content_body,
    content_shoes,
    content_misc,
    content_material,
    content_level,  // of the castle
    content_event_material,
    content_chest_army,
    content_material_army,
};

class cUnitContent {
public:
    cUnitContent() = default;
    explicit cUnitContent(const std::string& text) { load(text); }

    // 1 when the text was read, 0 for an unreadable value, 2 for an unknown type, -1 for another form.
    int load(const std::string& text);
    // The same with a formula behind it, whose value at the level is added: "money:gold:10|0^1.27".
    int loadWithExpo(const std::string& text, int level);

    bool getIsValid() const { return _isValid; }  // the text had the three parts
    int getType() const { return _type; }         // of eContent
    const char* getTypeName() const;              // as tables write it
    const std::string& getId() const { return _id; }
    const std::string& getValue() const { return _value; }
    bool isEqual(const cUnitContent& other) const { return _id == other._id && _type == other._type; }
    std::string getRewardInfo() const;  // as tables write it, with the amount as it is now

    // --- As a price, `count` times over. What can't be read, or is negative, can't be paid.
    bool isCanBuy(int count) const;  // the player has so much, or meets the condition
    bool buyCost(int count) const;   // pays all of it, or nothing and false
    void showNotMoney() const;       // tells the player which money is missing

    // Gives it to the player. Doubling reaches the money in chests alone.
    void acquire(bool openDialog, bool doubled) const;

    int _amount = 0;

private:
    bool readAmount();

    bool _isValid = false;
    int _type = 0;
    std::string _id, _value;
};
