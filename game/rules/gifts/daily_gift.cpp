#include "game/rules/gifts/daily_gift.h"

#include "game/core/data_base.h"

// The save holds when the last one was taken, which is a day before the next.
Wait nextDailyGift() {
    constexpr int kDay = 86400;
    return {*cDataBase::getTable(db_misc), "LAST_TIME_GIFT", kDay, cUtils::getCurTime(-kDay)};
}
