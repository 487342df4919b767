#include "game/rules/campaign/endless_save.h"

#include "game/core/data_base.h"

static cDataSet& saved() {
    return *cDataBase::getTable(db_endless_wave);
}

bool cEndlessSave::isNew() const {
    return saved().getBool("is_new", true);
}

int cEndlessSave::getWaveSave() const {
    return saved().getInt("wave_saved");
}

int cEndlessSave::getCardLeft() const {
    return saved().getInt("card_left");
}

void cEndlessSave::clearSave() {
    saved().clear();
}
