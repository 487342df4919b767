#include "game/lobby/location_map.h"

#include "engine/base/text.h"
#include "game/core/data_base.h"

int cLocationMap::getCurStage(int location) const {
    return cDataBase::getTable(db_stage_level)->getInt(format("Stage_%d", location));
}

void cLocationMap::winStage(int location) {
    cDataBase::getTable(db_stage_level)->updateIncreaseInt(format("Stage_%d", location), 1);
}

int cLocationMap::getBestEndless(int location) const {
    return cDataBase::getTable(db_stage_level)->getInt(format("best_endless_%d", location));
}
