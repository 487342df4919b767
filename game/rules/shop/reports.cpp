#include "game/rules/shop/reports.h"

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/rules/campaign/location_map.h"
#include "game/services/qmx_sdk.h"

static int stage() {
    return cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
}

void cGameUtils::trackIAA(const std::string& kind, const std::string& placement, const std::string& event) {
    qmxSDKv2::logEvent(event, format("%s;%s;stage;%d;value;1", kind, placement, stage()));
}

void cGameUtils::trackIAP(const std::string& product, const std::string& placement) {
    trackIAA(product, placement, "in_purchase");
}

// True the first time, even if the report then gets lost.
static bool markFirst(const char* what) {
    if (cDataBase::getTable(db_misc)->getBool(what)) return false;
    cDataBase::getTable(db_misc)->setBool(what, true);
    return true;
}

void cGameUtils::trackingFirstPayment() {
    if (markFirst("first_payment")) qmxSDKv2::logEvent("first_payment", format("stage;%d", stage()));
}

void cGameUtils::trackFirstBuyItem(const std::string& item) {
    if (markFirst("first_buy_item"))
        qmxSDKv2::logEvent("first_shop_purchase", format("value_1;%s;value_2;%d", item, stage()));
}
