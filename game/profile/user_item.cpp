#include "game/profile/user_item.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_base.h"

int cUserItem::getLevelItem(const std::string& id) const {
    constexpr int kMost = 20;
    return std::min(cDataBase::getTable(db_items)->getInt(format("level_item_%s", id), 1), kMost);
}
