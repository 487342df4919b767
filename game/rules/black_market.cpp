#include "game/rules/black_market.h"

#include "engine/base/text.h"
#include "game/core/data_base.h"

bool cBlackMarket::isBought(int slot) const {
    return cDataBase::getTable(db_black_market)->getInt(format("gift_slot_%d", slot)) == 1;
}

void cBlackMarket::setBought(int slot) {
    cDataBase::getTable(db_black_market)->setInt(format("gift_slot_%d", slot), 1);
}
