#include "game/rules/event_season.h"

#include "game/core/data_base.h"

int cEventSeason::getMaterial(const std::string& id) const {
    return cDataBase::getTable(db_event_season)->getInt(id);
}

void cEventSeason::addMaterial(const std::string& id, int count) {
    cDataBase::getTable(db_event_season)->updateIncreaseInt(id, count);
}
