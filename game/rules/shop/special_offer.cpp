#include "game/rules/shop/special_offer.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/goods/chest_system.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/shop_item.h"

static cDataSet& saved() {
    return *cDataBase::getTable(db_special_off);
}

static std::string currentKey(std::string_view group) {
    return format("ground_%s", group);
}

static std::string endKey(std::string_view id) {
    return format("time_avail_%s", id);
}

static std::string returnKey(std::string_view id) {
    return format("time_reload_%s", id);
}

static std::string countKey(std::string_view id) {
    return format("time_appear_%s", id);
}

static std::string boughtKey(std::string_view id) {
    return format("buyed_%s", id);
}

// How long it stays, and from when it may come again.
static Wait stay(const ulo::Json& offer) {
    return {saved(), endKey(offer.getKeyName()), int(offer.toFloat("time_show") * 3600)};
}

static Wait pause(const ulo::Json& offer) {
    return {saved(), returnKey(offer.getKeyName()), int(offer.toFloat("time_reload") * 3600)};
}

// --- What is on offer

void cSpecialOffer::checkSpecial() {
    _current.clear();
    for (const ulo::Json& group : cDataJson::getJson(json_special_offer)) {
        std::string name(group.getKeyName());
        if (name == "chest_bonus") continue;  // these belong to chests
        std::string id = saved().getString(currentKey(name));
        if (!isStaying(group, id)) {
            id = generateSpecial(group);
            saved().updateString(currentKey(name), id);
        }
        if (!id.empty()) _current.push_back({id, name, getTimeAvail(id)});
    }
    std::ranges::stable_sort(_current, {}, &cSpecialOfferObj::timeEnd);
    player().getShopItem()->setSpecialOffer(!_current.empty());
}

// One that the table has lost stays for its time, too.
bool cSpecialOffer::isStaying(const ulo::Json& group, const std::string& id) {
    if (id.empty()) return false;
    const ulo::Json& offer = group.at(id);
    if (!offer.exists()) return cUtils::getCurTime() < getTimeAvail(id);
    _offer = id;
    return !stay(offer).due() && checkCondition(offer.toString("condition"));
}

// The first of the group that may come now begins its time.
std::string cSpecialOffer::generateSpecial(const ulo::Json& group) {
    _army.clear();
    for (const ulo::Json& offer : group) {
        _offer = offer.getKeyName();
        if (!isReady(offer)) continue;
        stay(offer).begin();
        pause(offer).begin();
        saved().setInt(boughtKey(_offer), 0, false);  // it can be bought each time that it comes
        saved().updateIncreaseInt(countKey(_offer), 1);
        return _offer;
    }
    return "";
}

bool cSpecialOffer::isReady(const ulo::Json& offer) {
    if (_offer.empty() || (isBuyedSpecial(_offer) && !offer.toBoolean("is_loop"))) return false;
    bool isOver = offer.toFloat("time_reload") <= 0 && saved().getInt(countKey(_offer)) > 0;
    return !isOver && pause(offer).due() && checkCondition(offer.toString("condition"));
}

// --- An offer

int cSpecialOffer::getTimeAvail(const std::string& id) {
    return saved().getInt(endKey(id));
}

bool cSpecialOffer::isBuyedSpecial(const std::string& id) {
    return saved().getBool(boughtKey(id));
}

static const ulo::Json& recordOf(const std::string& groupAndId) {
    auto names = cUtils::cut(groupAndId, ":");
    return names.size() == 2 ? cDataJson::getJson(json_special_offer).at(names[0]).at(names[1])
                             : ulo::Json::NOTHING;
}

const cListUnitContent& cSpecialOffer::openChest(const std::string& offer, const cUnitContent& chest) {
    OpenChest& open = _openChests[offer];
    if (std::exchange(open.timeEnd, getTimeAvail(offer)) != getTimeAvail(offer))
        open.contents._list = cSingleton<cChestSystem>::GetInstance()->getListUnitContentChest(
            cDataJson::getJson(json_chest).at(chest.getId()), false);
    return open.contents;
}

cSale cSpecialOffer::getSale(const std::string& group, const std::string& id) {
    const ulo::Json& offer = recordOf(group + ":" + id);
    cListUnitContent goods(offer.toString("value"));
    if (goods._list.size() == 1 && goods._list[0].getType() == content_chest)
        goods = cSingleton<cSpecialOffer>::GetInstance()->openChest(id, cUnitContent(goods._list[0]));
    return {cUnitContent(offer.toString("price")), goods, "special_offer:" + group + ":" + id};
}

bool cSpecialOffer::isOnSale(const std::string& groupAndId) {
    return !isBuyedSpecial(groupAndId.substr(groupAndId.find(':') + 1));
}

void cSpecialOffer::sold(const std::string& groupAndId) {
    const ulo::Json& offer = recordOf(groupAndId);
    int points = offer.toInt("vip_point");
    if (points > 0 && cUnitContent(offer.toString("price")).isIAP()) player().addVipPoint(points);
    for (const cUnitContent& good : cListUnitContent(offer.toString("value"))._list)
        if (good.getType() == content_chest)
            cSingleton<cQuestDailySystem>::GetInstance()->addProgress("open_chest", "", good._amount);
    size_t colon = groupAndId.find(':');
    checkBuySpecial(groupAndId.substr(0, colon), groupAndId.substr(colon + 1));
    sendEvent(event_notify, notify_shop);
}

void cSpecialOffer::checkBuySpecial(const std::string& group, const std::string& id) {
    saved().setInt(boughtKey(id), 1);
    // The store may deliver late, when the next one is there already.
    if (saved().getString(currentKey(group)) == id) saved().updateString(currentKey(group), "");
}

// --- Conditions

bool cSpecialOffer::checkCondition(std::string_view condition) {
    auto terms = cUtils::cut(condition, "&&");
    return std::ranges::all_of(terms, [this](std::string_view term) { return checkEqual(term); });
}

// What is no term doesn't stand in the way.
bool cSpecialOffer::checkEqual(std::string_view term) {
    auto sides = cUtils::cut(term, "==");
    if (sides.size() != 2) return true;
    bool isLocked = sides[0] == "army_lock";
    if (!isLocked && sides[0] != "army_unlock")
        return getConditionValue(sides[0]) == cUtils::toNumber(sides[1]);
    _army = sides[1];
    return isLocked == (getConditionValue("level_army") < 1);
}

namespace {
struct ConditionKey {
    std::string_view name;
    int (*value)(const cUserProfiler& player);
};
}
static constexpr std::array kConditionKeys{
    ConditionKey{"stage", [](auto&) { return cSingleton<cLocationMap>::GetInstance()->getCurStage(1); }},
    ConditionKey{"diamond", [](auto& player) { return player.getCurDiamond(); }},
    ConditionKey{"castle_level",
                 [](auto&) { return cSingleton<cCastleObj>::GetInstance()->getCurLevel() + 1; }},
    ConditionKey{"user_level", [](auto&) { return cSingleton<cUserLevel>::GetInstance()->getCurLevel(); }},
    ConditionKey{"vip_level", [](auto& player) { return player.getCurVipLevel(); }},
    ConditionKey{
        "is_vip",
        [](auto& player) { return int(player.getCurVipLevel() > 0 || player.getCurVipPoint() > 0); }},
};

int cSpecialOffer::getConditionValue(std::string_view key) const {
    if (key == "appear") return saved().getInt(countKey(_offer));
    if (key == "lose_time") return _loseContinue;
    if (key == "level_army") {
        const cArmyData* army = armies().getArmy(_army);
        return army ? army->getCurLevel() : 0;
    }
    for (const ConditionKey& one : kConditionKeys)
        if (one.name == key) return one.value(player());
    return -1;
}
