// One piece of gear: a row of its kind's sheet.
#pragma once

#include <string_view>

class cSheetData;

class cEquipment {
public:
    cEquipment(int kind, int position);  // kinds are numbered as their sheets, see eSheet

    // 0 for what the piece lacks.
    float getAttrValue(std::string_view attr, int level) const;       // for a wearer of this battle level
    float getBonusAttrValue(std::string_view attr, int count) const;  // of the first `count` set bonuses

private:
    const cSheetData* _row;
};
