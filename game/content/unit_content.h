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
    bool isUnitEquip() const { return _type >= content_weapon && _type <= content_shoes; }
    bool isEqual(const cUnitContent& other) const { return _id == other._id && _type == other._type; }
    std::string getRewardInfo() const;  // as tables write it, with the amount as it is now

    // --- As a price, `count` times over. What can't be read, or is negative, can't be paid.
    bool isCanBuy(int count) const;  // the player has so much, or meets the condition
    bool buyCost(int count) const;   // pays all of it, or nothing and false
    void showNotMoney() const;       // tells the player which money is missing
    bool isIAP() const {
        return _type == content_money && _id == "iap";
    }                                 // real money; its value is a product
    std::string getPriceIAP() const;  // as the store writes it
    cUnitContent getPrice() const;    // what it costs in diamonds

    // Gives it to the player. Doubling reaches the money in chests alone. A chest opens before the player's
    // eyes; a random gift does so when `openDialog` is set.
    void acquire(bool openDialog, bool doubled) const;
    bool isNew() const;   // the player has never been shown one
    void setNew() const;  // is shown it now

    // --- How it looks (unit_content_looks.cpp); empty for what has no such text or picture
    std::string getName() const;
    std::string getDesc() const;
    int getRarity() const;  // 0 to 4
    std::string getIconUrl() const;
    std::string getSimpleIconUrl() const;    // small, for lists
    std::string getPriceIconUrl() const;     // small, on price labels
    std::string getRankGiftIconUrl() const;  // in the arena's table of rewards
    std::string getBorderIcon() const;       // the frame of its rarity
    std::string getBGIcon() const;

    int _amount = 0;
    bool _doubled = false;  // by a bonus of the shop

private:
    bool readAmount();

    bool _isValid = false;
    int _type = 0;
    std::string _id, _value;
};
