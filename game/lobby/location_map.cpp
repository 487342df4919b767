#include "game/lobby/location_map.h"

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/profile/user_profiler.h"

static cDataSet& progress() {
    return *cDataBase::getTable(db_stage_level);
}

int cLocationMap::getCurStage(int location) const {
    return progress().getInt(format("Stage_%d", location));
}

void cLocationMap::winStage(int location) {
    _winSource = STAGE_WON;
    _winPoints = 1;
    cSingleton<cUserProfiler>::GetInstance()->addGiftPoint(_winPoints);
    progress().updateIncreaseInt(format("Stage_%d", location), 1);
}

int cLocationMap::getBestEndless(int location) const {
    return progress().getInt(format("best_endless_%d", location));
}

void cLocationMap::setBestEndless(int location, int round) {
    progress().setInt(format("best_endless_%d", location), round);
}
