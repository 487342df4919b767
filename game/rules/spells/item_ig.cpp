#include "game/rules/spells/item_ig.h"

#include <algorithm>
#include <cmath>

#include "engine/base/text.h"
#include "game/core/data_json.h"
#include "game/core/expo_value.h"
#include "game/core/text.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/spells/user_item.h"
#include "game/ui/messages.h"

cItemIG::cItemIG(std::string id)
    : _itemId(std::move(id)), _itemData(cDataJson::getJson(json_items).at(_itemId)) {}

std::string cItemIG::getIconPromotion() const {
    return format("icons/promotion/%s.png", _itemId);
}

bool cItemIG::isImmediateSkill() const {
    return isValid() && getStrValue("range_aoe").empty();
}

int cItemIG::getCurLevel() const {
    return cSingleton<cUserItem>::GetInstance()->getLevelItem(_itemId);
}

int cItemIG::getManaPrice(int level) const {
    if (!isValid()) return 0;
    return int(cExpoValue(_itemData.toString("mana")).getValue(std::min(level, kHighest)));
}

std::string cItemIG::getName() const {
    return cText::getText(text_item, format("txt_name_%s", _itemId));
}

std::string cItemIG::getDesc() const {
    return cGameUtils::getDescItem(_itemId);
}

// Where "price" is the formula of its levels, the price in the bag stands beside it.
cUnitContent cItemIG::getBuyPrice() const {
    return cUnitContent(_itemData.toString("price_buy", _itemData.toString("price")));
}

bool cItemIG::buy(int count) const {
    if (!getBuyPrice().payOrTell(count)) return false;
    cSingleton<cUserItem>::GetInstance()->addItem(_itemId, count);
    return true;
}

// --- Its next level

cUnitContent cItemIG::getCurPrice() const {
    if (!isValid()) return cUnitContent::NONE;
    float price = std::ceil(cExpoValue(_itemData.toString("price")).getValue(getCurLevel()));
    float step = std::max(_itemData.toFloat("price_round", 1), 1.f);
    return {"money", _itemData.toString("price_type", "gold"), int(step * std::ceil(price / step))};
}

cUnitContent cItemIG::getCurPriceMaterial() const {
    if (getCurLevel() >= kHighest) return cUnitContent::NONE;
    return cUnitContent(_itemData.at("material_require").at(size_t(getCurLevel())).toString());
}

bool cItemIG::upgradeSkill(bool isFree) const {
    if (getCurLevel() >= kHighest) return false;
    cUnitContent material = getCurPriceMaterial();
    if (!material.isCanBuy(1)) {
        cGameUtils::showRefusal(cText::getText(text_main, "txt_not_enough_material"));
        return false;
    }
    if (!isFree && !getCurPrice().payOrTell()) return false;
    material.buyCost(1);
    cSingleton<cUserItem>::GetInstance()->upLevel(_itemId);
    return true;
}

int cItemIG::getStageRequire() const {
    constexpr int kNever = 999999;
    return isValid() ? _itemData.toInt("stage_unlock") : kNever;
}

bool cItemIG::isStageAcquire() const {
    return cSingleton<cLocationMap>::GetInstance()->getCurStage(1) >= getStageRequire();
}
