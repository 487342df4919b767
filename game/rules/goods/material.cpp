#include "game/rules/goods/material.h"

#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"

int cMaterial::getNumMaterial(const std::string& id) const {
    return cDataBase::getTable(db_material)->getInt(id);
}

void cMaterial::addMaterial(const std::string& id, int64_t count) {
    cDataBase::getTable(db_material)->updateIncreaseInt(id, count);
    sendEvent(event_materials_changed);
}
