// A reward, a price or a condition, as tables write it: "type:id:value", such as "money:gold:100".
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

class Node;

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
    static const cUnitContent NONE;

    cUnitContent() = default;
    explicit cUnitContent(const std::string& text) { load(text); }
    cUnitContent(std::string_view typeWord, const std::string& id, int amount);  // NONE for an unknown type
    static std::optional<cUnitContent> create(const std::string& text);  // none without the three parts

    // 1 when the text was read, 0 for an unreadable value, 2 for an unknown type, -1 for another form.
    int load(const std::string& text);
    // The same with a formula behind it, whose value at the level is added: "money:gold:10|0^1.27".
    int loadWithExpo(const std::string& text, int level);
    int loadWithExpo(const std::string& text);  // at the player's level
    void reload() { readAmount(); }             // a range is drawn anew
    void setUnitContent(int type, const std::string& id, const std::string& value);
    void setUnitContent(int type, const std::string& id, int amount);

    bool getIsValid() const { return _isValid; }            // the text had the three parts
    int getType() const { return _type; }                   // of eContent
    const char* getTypeName() const;                        // as tables write it
    static int convertUnitType(std::string_view typeWord);  // -1 for an unknown one
    const std::string& getId() const { return _id; }
    const std::string& getValue() const { return _value; }
    bool isEqual(const cUnitContent& other) const { return _id == other._id && _type == other._type; }
    bool isUnitEquip() const { return _type >= content_weapon && _type <= content_shoes; }
    std::string getRewardInfo() const;  // as tables write it, with the amount as it is now

    // --- As a price, `count` times over. What can't be read, or is negative, can't be paid.
    bool isCanBuy(int count) const;  // the player has so much, or meets the condition
    // Pays all of it, or nothing and false. Materials of events ignore the count, and answer only here.
    bool buyCost(int count) const;
    // The same, with showNotMoney() for who can't pay.
    [[nodiscard]] bool payOrTell(int count = 1) const;
    void showNotMoney() const;        // tells the player which money is missing
    cUnitContent getPrice() const;    // what this itself costs, in diamonds
    bool isIAP() const;               // real money: the value is the product in the store
    std::string getPriceIAP() const;  // as the store words it
    bool purchaseIAP() const;         // asks the store, or false; cSale also delivers

    // --- Given to the player. What no table knows gives nothing.
    // Chests open before the player's eyes. A gift that is still to be drawn is shown if `openDialog` says
    // so. Doubling reaches the money in chests alone.
    void acquire(bool openDialog = false, bool doubled = false) const;
    bool isNew() const;  // the player has never been shown this kind
    void setNew() const;

    // --- On the screen. Texts and pictures are empty for what has none.
    std::string getName() const;
    std::string getDesc() const;
    std::string getContent() const;  // of a stage to be reached
    std::string getIconUrl() const;
    std::string getSimpleIconUrl() const;    // small, for lists
    std::string getPriceIconUrl() const;     // beside a price
    std::string getRankGiftIconUrl() const;  // on the arena's tracks
    std::string getIconDrop() const;         // on the battlefield
    int getRarity() const;                   // 0 to 4
    std::string getBorderIcon() const;       // the frame and the ground of its rarity
    std::string getBGIcon() const;
    void bindEquipNode(Node* slot) const;  // gear and gems, into an equipment slot

    int _amount = 0;
    float _amountReal = 0;  // of a plain number, not rounded
    bool _doubled = false;  // by a bonus of the shop; the picture shows half of it

private:
    friend class cListUnitContent;
    bool readAmount();
    bool isHeld(int64_t total) const;
    bool isKnown() const;

    bool _isValid = false;
    int _type = 0;
    std::string _id, _value;
};
