#include "game/rules/gifts/daily_gift.h"

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/services/qmx_sdk.h"

static constexpr const char* kTaken = "CUR_DAY_GIFT";

static cDataSet& saved() {
    return *cDataBase::getTable(db_misc);
}

int DailyGifts::getTaken() {
    return saved().getInt(kTaken);
}

// The save holds when the last one was taken, which is a day before the next.
Wait DailyGifts::getWait() {
    constexpr int kDay = 86400;
    return {saved(), "LAST_TIME_GIFT", kDay, cUtils::getCurTime(-kDay)};
}

cUnitContent DailyGifts::getGift(int day) {
    return cUnitContent(cDataJson::getJson(json_daily_reward).at(day).toString("gift"));
}

bool DailyGifts::claim() {
    if (isOver() || !getWait().due()) return false;
    int day = getTaken();
    saved().setInt(kTaken, day + 1, false);
    getWait().begin();
    qmxSDKv2::logEvent("daily_login", format("day;%d", day + 1));
    cGameUtils::showAddUnitContent(cListUnitContent(getGift(day)));
    return true;
}

int cGameUtils::getSecondDailyGiftRefesh() {
    return DailyGifts::getWait().left();
}
