#include "game/services/skip_ads.h"

#include "game/core/data_base.h"
#include "game/core/event_dispatch.h"
#include "game/services/qmx_ad_reward.h"

static constexpr const char* kTickets = "num_skip_ads";
static constexpr const char* kSkipAll = "is_skip_ads_all";

int cSkipAds::getNumSkipAds() const {
    return cDataBase::getTable(db_ads)->getInt(kTickets);
}

void cSkipAds::addSkipAds(int count) {
    cDataBase::getTable(db_ads)->updateIncreaseInt(kTickets, count);
    cSingleton<cEventDispatch>::GetInstance()->dispatch("RefeshSkipAds");
}

void cSkipAds::usingSkipAds() {
    addSkipAds(-1);
}

bool cSkipAds::isSkipAllAds() const {
    return cDataBase::getTable(db_ads)->getBool(kSkipAll);
}

void cSkipAds::setSkipAllAds(bool skip) {
    cDataBase::getTable(db_ads)->setBool(kSkipAll, skip);
    if (skip) qmxAdReward::_isSkipAds = true;
}
