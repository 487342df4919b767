#include "game/screens/shop/shop_reports.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "game/core/utils.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/reports.h"
#include "game/services/qmx_sdk.h"

namespace {
struct Shelf {
    std::string_view seller;
    const char *event, *item, *first;  // the last two are empty for what only the store sells
};
}
static constexpr std::array kShelves{
    Shelf{"gold", "purchase_gold", "buy_gold", "gold_"},
    Shelf{"chest", "purchase_chest", "buy_chest", "chest_"},
    Shelf{"diamond", "purchase_diamond", "", ""},
    Shelf{"special_offer", "purchase_special", "special_offer", "special_"},
    Shelf{"shop_random", "purchase_shop_random", "random_shop", "random_"},
};

static std::string wordsOf(const cSale& sale, const std::vector<std::string>& place) {
    const cUnitContent &gift = sale.goods._list[0], &price = sale.price;
    std::string name = place[0] + "_" + place[1];
    std::string diamonds = format("last_diamond;%d", player().getCurDiamond());
    std::string wallet =
        format("level;%d;%s;last_gold;%d", cSingleton<cUserLevel>::GetInstance()->getCurLevel(), diamonds,
               player().getCurGold());
    if (place[0] == "shop_random")
        return format("content;%s;content_num;%d;price_id;%s;price;%d;%s", gift.getId(), gift._amount,
                      price.getId(), price._amount, wallet);
    if (place[0] == "special_offer")
        return format("name;%s;level;%d;%s;last_red_diamond;%d", place.back(),
                      cSingleton<cUserLevel>::GetInstance()->getCurLevel(), diamonds,
                      player().getCurCrystal());
    if (place[0] == "chest")
        return format("name;%s;price_id;%s;price;%d;%s", name, price.getId(), price._amount, diamonds);
    if (place[0] == "gold") return format("name;%s;%s", name, wallet);
    return format("name;%s%s;level;%d;%s;value;stage_%d", name, gift._doubled ? "_first" : "",
                  cSingleton<cUserLevel>::GetInstance()->getCurLevel(), diamonds,
                  cSingleton<cLocationMap>::GetInstance()->getCurStage(1));
}

cShopReport::cShopReport(const cSale& sale) {
    if (sale.goods._list.empty()) return;
    const cUnitContent& gift = sale.goods._list[0];
    if (gift.getType() == content_army_unlock && !sale.price.isIAP())
        _recruit = format("item_name;buy_army;army_bought;%s;virtual_currency_name;%s", gift.getId(),
                          sale.price.getTypeName());
    auto place = cUtils::split(sale.seller, ":");
    auto shelf = std::ranges::find(kShelves, place[0], &Shelf::seller);
    if (shelf == kShelves.end() || place.size() < 2 || !sale.ad.empty()) return;
    _event = shelf->event;
    _words = wordsOf(sale, place);
    if (!*shelf->item) return;
    bool isOffer = place[0] == "special_offer";
    _spent = format("item_name;%s;value;%s;virtual_currency_name;%s", shelf->item,
                    isOffer ? place.back() : sale.goods._list[0].getId(), sale.price.getTypeName());
    _item = shelf->first + (isOffer ? place.back() : place[1]);
}

void cShopReport::send() const {
    if (!_recruit.empty()) qmxSDKv2::logEvent("spend_virtual_currency", _recruit);
    if (_event.empty()) return;
    qmxSDKv2::logEvent(_event, _words);
    if (_item.empty()) return;
    qmxSDKv2::logEvent("spend_virtual_currency", _spent);
    cGameUtils::trackFirstBuyItem(_item);
}
