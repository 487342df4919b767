// A record as a price or a condition.
#include <algorithm>
#include <limits>

#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/goods/currency.h"
#include "game/rules/goods/material.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/season/event_season.h"
#include "game/services/iap_utils.h"
#include "game/ui/messages.h"

static cCastleObj& castle() {
    return *cSingleton<cCastleObj>::GetInstance();
}

// --- In the game's own goods

bool cUnitContent::isHeld(int64_t total) const {
    bool isRead = _amount > 0 || (_amount == 0 && cUtils::isNumberFloat(_value));
    if (!_isValid || !isRead) return false;
    const Currency* money = Currency::find(_id);
    switch (_type) {
        case content_money:
            return money && (player().*money->isAvail)(total);
        case content_castle_material:
            return castle().getMaterialNum(_id) >= total;
        case content_material:
            return player().getMaterial()->getNumMaterial(_id) >= total;
        case content_location:
            return cSingleton<cLocationMap>::GetInstance()->getCurStage(1) >= total;
        case content_level:
            return _id == "castle" && castle().getCurLevel() + 1 >= _amount;
        default:
            return false;
    }
}

bool cUnitContent::isCanBuy(int count) const {
    return count >= 1 && isHeld(int64_t(count) * _amount);
}

static bool payEventMaterial(const std::string& id, int amount) {
    auto* season = cSingleton<cEventSeason>::GetInstance();
    if (amount < 1 || season->getMaterial(id) < amount) return false;
    season->addMaterial(id, -amount);
    return true;
}

bool cUnitContent::buyCost(int count) const {
    if (_type == content_event_material) return count >= 1 && payEventMaterial(_id, _amount);
    if (!isCanBuy(count)) return false;
    int64_t cost = int64_t(count) * _amount;
    if (_type == content_money) return (player().*Currency::find(_id)->reduce)(cost);
    if (_type == content_castle_material) castle().increaseMaterial(_id, -cost);
    if (_type == content_material) player().getMaterial()->addMaterial(_id, -cost);
    return true;
}

bool cUnitContent::payOrTell(int count) const {
    bool isPaid = buyCost(count);
    if (!isPaid) showNotMoney();
    return isPaid;
}

void cUnitContent::showNotMoney() const {
    if (const Currency* money = Currency::find(_id))
        cGameUtils::showRefusal(cText::getText(text_main, money->missingKey));
}

cUnitContent cUnitContent::getPrice() const {
    cUnitContent price("money:diamond:1");
    if (_type != content_event_material) return price;
    const ulo::Json& each = cDataJson::getJson(json_game_init).at("item_event_price").at(_id);
    if (!each.exists()) return NONE;
    price._amount = int(std::min<int64_t>(int64_t(_amount) * each.toInt(), std::numeric_limits<int>::max()));
    return price;
}

std::string cUnitContent::getPriceIconUrl() const {
    const Currency* money = _type == content_money ? Currency::find(_id) : nullptr;
    return money ? money->priceIcon : getSimpleIconUrl();
}

// --- In real money

bool cUnitContent::isIAP() const {
    return _type == content_money && _id == "iap";
}

std::string cUnitContent::getPriceIAP() const {
    return isIAP() ? IAP_Utils::GetPrice(_value) : "";
}

bool cUnitContent::purchaseIAP() const {
    return isIAP() && IAP_Utils::PurchaseProduct(_value);
}
