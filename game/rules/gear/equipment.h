// One piece of gear: a row of its kind's sheet. A value; one without a row is empty, and has and shows
// nothing.
#pragma once

#include <string>
#include <string_view>

#include "game/core/json.h"

class cSheetData;
class cUnitContent;
class Node;

// Also the index of the kind's sheet, and the place of its counts after db_weapon.
enum eEquipment { equip_weapon, equip_head, equip_body, equip_shoes, equip_rune, equip_scroll };

class cEquipment {
public:
    cEquipment() = default;
    cEquipment(int kind, int position);
    cEquipment(int kind, const std::string& key);
    explicit cEquipment(const cUnitContent& content);  // of gear or a gem

    bool isEmpty() const { return !row; }
    std::string getIdStr() const;
    std::string getTypeString() const;  // as rewards write it
    std::string getName() const;
    int getRarity() const;
    int getStar() const;
    int getNum() const;                   // in the player's bag
    cUnitContent getUnitContent() const;  // so many of them

    // --- What it gives its wearer at a piece level of 1 to 5
    const ulo::Json& getAttr(int level) const;
    float getAttrValue(std::string_view attr, int level) const;
    const ulo::Json& getBonusSet() const;
    float getBonusAttrValue(std::string_view attr, int count) const;  // of the first `count` set bonuses
    static bool isTypeAttrPer(std::string_view attr);                 // a percentage

    // --- How it looks
    std::string getIconUrl() const;
    std::string getBgUrl() const;
    std::string getBorderUrl() const;
    std::string getDesc(int count) const;  // with the first `count` set bonuses in force
    void bindingNode(Node* slot) const;    // draws it into a layout's equipment slot

    // --- Merging: three pieces of its material, and a price, make one of it
    static constexpr int kPiecesNeeded = 3;
    cUnitContent getGoldUnitRequire() const;
    int getGoldRequire() const;
    cEquipment getEquipmentMaterial() const;  // empty for the first row of a sheet
    std::string getIdRequirement() const;
    int getNumMaterialEvovle() const;  // how many the player has material for
    int getNumCanEvovle() const;       // and money, too
    bool isNotify() const { return getNumMaterialEvovle() > 0; }
    bool evovleEquip(int count, bool free) const;  // or tells the player what is missing

    const cSheetData* row = nullptr;
    int kind = -1;  // of eEquipment
    int num = 1;    // as the list of owned gear counted it
    int index = -1;

private:
    explicit cEquipment(int kind, const cSheetData* row);
};
