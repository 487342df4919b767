#include "game/profile/equipment.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_csv.h"

cEquipment::cEquipment(int kind, int position) : _row(cDataCSV::getSheet(kind).getRow(position)) {}

float cEquipment::getAttrValue(std::string_view attr, int level) const {
    return _row ? _row->getJson(format("attr_%d", level)).toFloat(attr) : 0;
}

float cEquipment::getBonusAttrValue(std::string_view attr, int count) const {
    if (!_row) return 0;
    const ulo::Json& bonuses = _row->getJson("bonus_set");
    float sum = 0;
    for (int i = 0; i < std::min(count, bonuses.size()); ++i) {
        if (bonuses.at(i).getKeyName() == attr) sum += bonuses.at(i).toFloat();
    }
    return sum;
}
