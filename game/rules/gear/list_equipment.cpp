#include "game/rules/gear/list_equipment.h"

#include <algorithm>

#include "game/core/data_base.h"
#include "game/core/data_csv.h"

static const std::string& idAt(int kind, int position) {
    static const std::string none;
    const cSheetData* row = cDataCSV::getSheet(kind).getRow(position);
    return row ? row->toString("id") : none;
}

const std::vector<cEquipment>& cListEquipment::getListEquip(int kind) {
    static const std::vector<cEquipment> none;
    if (kind < 0 || kind >= int(_lists.size())) return none;
    std::vector<cEquipment>& list = _lists[size_t(kind)];
    if (list.empty()) {
        for (int position = cDataCSV::getSheet(kind).size(); position-- > 0;)
            list.emplace_back(kind, position);
        count(kind);
        _counts.addDBListener(db_weapon + kind, [this, kind] { count(kind); });
    }
    return list;
}

void cListEquipment::count(int kind) {
    for (cEquipment& piece : _lists[size_t(kind)]) piece.num = std::max(0, getCurNum(kind, piece.index));
}

const cEquipment* cListEquipment::getEquip(int kind, int position) {
    auto& list = getListEquip(kind);
    return position >= 0 && position < int(list.size()) ? &list[list.size() - 1 - size_t(position)] : nullptr;
}

const cEquipment* cListEquipment::getEquipStr(int kind, const std::string& id) {
    return getEquip(kind, cEquipment(kind, id).index);
}

int cListEquipment::getCurNum(int kind, int position) const {
    const std::string& id = idAt(kind, position);
    return id.empty() ? 0 : cDataBase::getTable(db_weapon + kind)->getInt(id);
}

void cListEquipment::addEquip(int kind, int position, int64_t count) {
    const std::string& id = idAt(kind, position);
    if (!id.empty()) cDataBase::getTable(db_weapon + kind)->updateIncreaseInt(id, count);
}

int cListEquipment::getBestEquip(int position, int kind) const {
    int best = cDataCSV::getSheet(kind).size() - 1;
    while (best > position && getCurNum(kind, best) <= 0) --best;
    return best > position ? best : -1;
}

bool cListEquipment::isNotify(int kind) {
    auto& list = getListEquip(kind);
    return std::any_of(list.begin(), list.end(), [](const cEquipment& piece) { return piece.isNotify(); });
}

bool cListEquipment::isNotifyEquip() {
    for (int kind = equip_weapon; kind <= equip_scroll; ++kind)
        if (isNotify(kind)) return true;
    return false;
}

void cListEquipment::cheatAcquireAll() {
    for (int kind = equip_weapon; kind <= equip_shoes; ++kind)
        for (int position = 0; position < cDataCSV::getSheet(kind).size(); ++position)
            addEquip(kind, position, 10);
}
