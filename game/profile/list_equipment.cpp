#include "game/profile/list_equipment.h"

#include "game/core/data_base.h"
#include "game/core/data_csv.h"

int cListEquipment::getCurNum(int kind, int position) const {
    const cSheetData* row = cDataCSV::getSheet(kind).getRow(position);
    return row ? cDataBase::getTable(db_weapon + kind)->getInt(row->toString("id")) : 0;
}

int cListEquipment::getBestEquip(int position, int kind) const {
    int best = cDataCSV::getSheet(kind).size() - 1;
    while (best > position && getCurNum(kind, best) <= 0) --best;
    return best > position ? best : -1;
}
