/*
 * Keeps the ad removal as one number in db_misc, where only 1 counts as bought.
 */
#include "game/content/misc.h"

#include "game/core/data_base.h"

bool cMisc::isRemoveAds() {
    return cDataBase::getTable(db_misc)->getInt("removed_ads") == 1;
}

void cMisc::removeAds() {
    cDataBase::getTable(db_misc)->setInt("removed_ads", 1);
}
