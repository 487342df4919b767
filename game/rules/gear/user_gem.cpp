#include "game/rules/gear/user_gem.h"

#include "game/core/data_base.h"

int cUserGem::getNumGem(const std::string& id) {
    return cDataBase::getTable(db_user_gem)->getInt(id);
}

void cUserGem::addGem(const std::string& id, int64_t count) {
    cDataBase::getTable(db_user_gem)->updateIncreaseInt(id, count);
}
