#include "game/rules/shop/skip_ads.h"

#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_dispatch.h"
#include "game/core/event_names.h"
#include "game/core/wait.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/special_offer.h"
#include "game/services/qmx_ad_reward.h"

static constexpr const char* kTickets = "num_skip_ads";
static constexpr const char* kSkipAll = "is_skip_ads_all";
static constexpr const char* kOfferEnd = "time_special_skip_ads";  // or kBought
static constexpr int kBought = 1;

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

// --- The special offer

static const ulo::Json& offer() {
    return cDataJson::getJson(json_game_init).at("skip_ads_offer").at("skip_ads_special");
}

static Wait countdown() {
    return {*cDataBase::getTable(db_ads), kOfferEnd, int(offer().toFloat("time_show") * 3600)};
}

void cSkipAds::checkSpecialOffer() {
    if (isBuyed() || !countdown().due()) return;
    if (offer().exists() &&
        cSingleton<cSpecialOffer>::GetInstance()->checkCondition(offer().toString("condition")))
        countdown().begin();
}

int cSkipAds::getTimeSpecialOfferLeft() const {
    if (cDataBase::getTable(db_ads)->getInt(kOfferEnd) < 1) return 0;
    return countdown().due() ? -1 : countdown().left();
}

cSale cSkipAds::getSale() {
    return {cUnitContent(offer().toString("price")), cListUnitContent(offer().toString("value")), "pass_ads"};
}

void cSkipAds::buyed() {
    cDataBase::getTable(db_ads)->setInt(kOfferEnd, kBought);
    sendEvent(event_notify, notify_shop);
}

bool cSkipAds::isBuyed() const {
    return cDataBase::getTable(db_ads)->getInt(kOfferEnd) == kBought;
}
