#include "game/battle/view/endless_save.h"

#include "game/core/data_base.h"

bool cEndlessSave::isNew() const {
    return cDataBase::getTable(db_endless_wave)->getBool("is_new", true);
}

int cEndlessSave::getWaveSave() const {
    return cDataBase::getTable(db_endless_wave)->getInt("wave_saved");
}

void cEndlessSave::clearSave() {
    cDataBase::getTable(db_endless_wave)->clear();
}
