#include "game/rules/shop/misc.h"

#include "game/core/data_base.h"

static constexpr const char* kRemoved = "removed_ads";

bool cMisc::isRemoveAds() {
    return cDataBase::getTable(db_misc)->getInt(kRemoved) == 1;
}

void cMisc::removeAds() {
    cDataBase::getTable(db_misc)->setInt(kRemoved, 1);
}
