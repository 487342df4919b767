#include "game/rules/shop/shop_pack.h"

#include <algorithm>
#include <cmath>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/shop/sale.h"
#include "game/services/qmx_sdk.h"

static constexpr const char* kTurn = "chest_circle_%d";
static constexpr const char* kDoubled = "IAP_DOUBLE_%d";

static cDataSet& saved() {
    return *cDataBase::getTable(db_shop_item);
}

// Several chests may take turns in one place.
const ulo::Json& cShopPack::record() const {
    const ulo::Json& pack = cDataJson::getJson(json_shop).at(_list).at(_index);
    if (_list != "chest") return pack;
    return pack.at(saved().getInt(format(kTurn, _index)) % std::max(1, pack.size()));
}

cSale cShopPack::getSale() const {
    if (!record().exists()) return {};
    if (_list == "diamond") return getDiamondSale();
    std::string price = record().toString("price");
    cSale sale{cUnitContent(price), {}, format("%s:%d", _list, _index)};
    sale.goods._list.emplace_back().loadWithExpo(record().toString("value"));  // gold grows with the player
    if (price == "free") {
        sale.seller = "shop_free:" + _list;
        sale.ad = _list == "chest" ? "chest_random" : "free_" + _list;
    } else if (_list == "chest") {
        sale.price._amount = int(float(sale.price._amount) * balance().chestPriceFactor);
    }
    return sale;
}

// --- Diamonds

bool cShopPack::isFirstPurchase() const {
    return qmxSDKv2::getRemoteInt("remove_double") != 1 && saved().getInt(format(kDoubled, _index)) == 0;
}

cSale cShopPack::getDiamondSale() const {
    cUnitContent diamonds(record().toString("value"));
    diamonds._doubled = isFirstPurchase();
    if (diamonds._doubled) diamonds._amount *= 2;
    cSale sale{cUnitContent(record().toString("price")),
               {},
               format("diamond:%d%s", _index, diamonds._doubled ? ":first" : "")};
    sale.goods._list = {diamonds};
    if (qmxSDKv2::getRemoteInt("skip_ads_bonus") == 0)
        sale.goods._list.emplace_back("misc", "pass_ads", record().toInt("ads_skip"));
    return sale;
}

int cShopPack::getDiamondsFor(float dollars) {
    float best = 0;  // for a dollar, in the packs that this would pay
    for (const ulo::Json& pack : cDataJson::getJson(json_shop).at("diamond"))
        if (float price = pack.toFloat("currency"); price > 0 && price <= dollars)
            best = std::max(best, float(cUnitContent(pack.toString("value"))._amount) / price);
    return int(std::lround(best * dollars));
}

// --- For sales

void cShopPack::soldChest(const std::string& index) {
    saved().updateIncreaseInt(format(kTurn, cUtils::leadingInt(index)), 1);
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("open_chest", "", 1);
}

void cShopPack::soldDiamond(const std::string& index) {
    int pack = cUtils::leadingInt(index);
    if (index.ends_with(":first")) saved().setInt(format(kDoubled, pack), 1);
    int points = cDataJson::getJson(json_shop).at("diamond").at(pack).toInt("vip_point");
    if (points > 0) player().addVipPoint(points);
}
