#include "game/rules/shop/shop_item.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>
#include <vector>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/expo_value.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/player/user_level.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/shop_pack.h"
#include "game/services/qmx_sdk.h"

static constexpr const char* kNextTime = "TIME_REFESH_FREE_SHOP_2";
static constexpr const char* kAdRerolls = "num_ads_refesh";
static constexpr const char* kLevelBase = "USER_LEVEL_BASE";
static constexpr const char* kSlot = "ITEM_SLOT_%d";
static constexpr const char* kBought = "BOUGHT_ITEM_%d";
static constexpr const char* kSales = "ITEM_SLOT_%d_%d";  // of each deal, towards its total

static cDataSet& saved() {
    return *cDataBase::getTable(db_shop_item);
}

static const ulo::Json& dealsOf(int slot) {
    return cDataJson::getJson(json_shop).at("shop_random").at(slot);
}

static bool isOpen() {
    return cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_shop);
}

// --- The refresh

static Wait refresh() {
    float hours = cDataJson::getJson(json_game_init).toFloat("time_refesh_shop", 24);
    return {saved(), kNextTime, int(hours * 3600)};
}

int cShopItem::getTimeLeftRefesh() {
    return isOpen() ? refresh().left() : 0;
}

static bool isOffered(const ulo::Json& deal) {
    if (!cUnitContent(deal.toString("stage")).isCanBuy(1)) return false;
    cUnitContent gift(cUtils::split(deal.toString("value"), "|")[0]);
    return gift.getType() != content_material_skill || armies().isSkillCardWanted(gift.getId());
}

// How often each deal of the slot may come.
static std::vector<int> weightsOf(int slot) {
    std::vector<int> weights;
    for (const ulo::Json& deal : dealsOf(slot)) {
        int bought = saved().getInt(format(kSales, slot, int(weights.size())));
        weights.push_back(isOffered(deal) ? std::max(0, deal.toInt("total", 10) - bought) : 0);
    }
    return weights;
}

static bool hasDeal(const std::vector<int>& weights) {
    return std::accumulate(weights.begin(), weights.end(), int64_t(0)) > 0;
}

void cShopItem::checkFreeShop() {
    if (!isOpen()) return;
    // A first slot that could not be filled doesn't wait either, once it can.
    bool isEarly = getIdShopItem(0) == -1 && hasDeal(weightsOf(0));
    if (isEarly || refresh().due()) {
        saved().setInt(kAdRerolls, 0);
        refresh().begin();
        setBoughtRandomItem(0, false);
        setFreeDiamond(true);
        setFreeGold(true);
        setFreeChest(true);
        setFreeChestArmy(true);
        checkShopRandom(false);
        sendEvent(event_notify, notify_shop);
    }
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    for (int slot = 1; slot < SLOTS; ++slot) {
        if (getIdShopItem(slot) != -1 || getLevelRequire(slot) > stage) continue;
        setBoughtRandomItem(slot, false);
        saved().setInt(format(kSlot, slot), 0);
    }
}

// --- Free packs

bool cShopItem::isFreeGold() {
    return saved().getBool("FREE_GOLD");
}

bool cShopItem::isFreeDiamond() {
    return saved().getBool("FREE_DIAMOND");
}

bool cShopItem::isFreeChest() {
    return saved().getBool("FREE_CHEST");
}

bool cShopItem::isFreeChestArmy() {
    return saved().getBool("FREE_CHEST_ARMY", true);
}

void cShopItem::setFreeGold(bool isFree) {
    saved().setBool("FREE_GOLD", isFree);
}

void cShopItem::setFreeDiamond(bool isFree) {
    saved().setBool("FREE_DIAMOND", isFree);
}

void cShopItem::setFreeChest(bool isFree) {
    saved().setBool("FREE_CHEST", isFree);
}

void cShopItem::setFreeChestArmy(bool isFree) {
    saved().setBool("FREE_CHEST_ARMY", isFree);
}

static void remindOfFreeChest() {
    constexpr int kNotice = 1;
    qmxSDKv2::sendPushNotify(cText::getText(text_notify, "txt_free_chest_available_title"),
                             cText::getText(text_notify, "txt_free_chest_available"),
                             cShopItem::getTimeLeftRefesh() * 1000, kNotice);
}

void cShopItem::boughtFreeChest() {
    remindOfFreeChest();
    setFreeChest(false);
}

void cShopItem::boughtFreeChestArmy() {
    remindOfFreeChest();
    setFreeChestArmy(false);
}

cUnitContent cShopItem::getFreeChest() {
    return cUnitContent(cShopPack("chest", 0).record().toString("value"));
}

cSale cShopItem::getFreeChestSale() {
    cSale sale{{}, {}, "shop_free:chest", "chest_random"};
    sale.goods._list = {getFreeChest()};
    return sale;
}

namespace {
struct FreePack {
    std::string_view name;
    bool (*isFree)();
    void (*take)();
};
}
static constexpr std::array kFreePacks{
    FreePack{"gold", &cShopItem::isFreeGold, [] { cShopItem::setFreeGold(false); }},
    FreePack{"diamond", &cShopItem::isFreeDiamond, [] { cShopItem::setFreeDiamond(false); }},
    FreePack{"chest", &cShopItem::isFreeChest,
             [] {
                 cShopItem::boughtFreeChest();
                 cSingleton<cQuestDailySystem>::GetInstance()->addProgress("open_chest", "", 1);
             }},
};

bool cShopItem::isFreeOnSale(const std::string& pack) {
    return std::any_of(kFreePacks.begin(), kFreePacks.end(),
                       [&](const FreePack& one) { return one.name == pack && one.isFree(); });
}

void cShopItem::soldFree(const std::string& pack) {
    for (const FreePack& one : kFreePacks)
        if (one.name == pack) one.take();
    sendEvent(event_notify, notify_shop);
}

// --- Deals

int cShopItem::getIdShopItem(int slot) {
    return saved().getInt(format(kSlot, slot));
}

int cShopItem::getLevelRequire(int slot) {
    constexpr int kNever = 99;
    const ulo::Json& stage = dealsOf(slot).at(0).at("stage");
    return stage.exists() ? cUnitContent(stage.toString())._amount : kNever;
}

bool cShopItem::isBoughtItem(int slot) {
    return saved().getBool(format(kBought, slot));
}

void cShopItem::setBoughtRandomItem(int slot, bool isBought) {
    saved().setBool(format(kBought, slot), isBought);
}

static cUnitContent grownGift(const std::string& text) {
    auto parts = cUtils::split(text, "|");
    cUnitContent gift(parts[0]);
    if (parts.size() == 2)
        gift._amount += int(cExpoValue(parts[1]).getValueUp(saved().getInt(kLevelBase, 1)));
    return gift;
}

// Tables write the price of one piece: "money:diamond:0.1".
cSale cShopItem::getSale(int slot) {
    int id = getIdShopItem(slot);
    const ulo::Json& deal = dealsOf(slot).at(id);
    if (!deal.exists()) return {};
    cUnitContent gift = grownGift(deal.toString("value"));
    cUnitContent price(deal.toString("price"));
    price._amount = int(std::ceil(price._amountReal * float(gift._amount)));
    bool isFree = deal.toString("price") == "free";
    cSale sale{price, {}, format("shop_random:%d:%d", slot, id), isFree ? "item_random" : ""};
    sale.goods._list = {gift};
    return sale;
}

static bool isStillThere(const std::vector<std::string_view>& slotAndDeal) {
    return slotAndDeal.size() == 2 &&
           cShopItem::getIdShopItem(cUtils::toNumber(slotAndDeal[0])) == cUtils::toNumber(slotAndDeal[1]);
}

// What has been replaced while the player made up their mind is still sold.
bool cShopItem::isDealOnSale(const std::string& slotAndDeal) {
    auto places = cUtils::cut(slotAndDeal, ":");
    return !isStillThere(places) || !isBoughtItem(cUtils::toNumber(places[0]));
}

void cShopItem::soldDeal(const std::string& slotAndDeal) {
    auto places = cUtils::cut(slotAndDeal, ":");
    if (isStillThere(places)) setBoughtRandomItem(cUtils::toNumber(places[0]), true);
    if (places.size() == 2) {
        int slot = cUtils::toNumber(places[0]), deal = cUtils::toNumber(places[1]);
        saved().updateIncreaseInt(format(kSales, slot, deal), 1);
        if (grownGift(dealsOf(slot).at(deal).toString("value")).getType() == content_chest)
            cSingleton<cQuestDailySystem>::GetInstance()->addProgress("open_chest", "", 1);
    }
    sendEvent(event_notify, notify_shop);
}

// --- Other deals

// A slot that has sold all it had begins anew: it would stay empty for ever.
static void restock(int slot) {
    if (hasDeal(weightsOf(slot))) return;
    for (int deal = 0; deal < dealsOf(slot).size(); ++deal)
        saved().setInt(format(kSales, slot, deal), 0, false);
}

void cShopItem::checkShopRandom(bool keepSlot0) {
    saved().setInt(kLevelBase, cSingleton<cUserLevel>::GetInstance()->getCurLevel());
    for (int slot = keepSlot0 ? 1 : 0; slot < SLOTS; ++slot) {
        restock(slot);
        auto weights = weightsOf(slot);
        bool isFilled = hasDeal(weights);
        if (isFilled) setBoughtRandomItem(slot, false);
        saved().setInt(format(kSlot, slot), isFilled ? cUtils::getRandomIdx(weights) : -1);
    }
}

// The refresh may have come while the player was asked; then videos bring the next one.
bool cShopItem::buyRefeshShop() {
    if (getNumAdsRefesh() < MAX_ADS_REFESH) return false;
    if (!cUnitContent("money", "diamond", getRefeshPrice()).payOrTell()) return false;
    checkShopRandom(true);
    return true;
}

int cShopItem::getRefeshPrice() {
    return cDataJson::getJson(json_game_init).at("buy_refresh").toInt("price");
}

int cShopItem::getNumAdsRefesh() {
    return saved().getInt(kAdRerolls);
}

void cShopItem::increaseNumAdsRefesh() {
    saved().updateIncreaseInt(kAdRerolls, 1);
}

int cShopItem::isNotify() const {
    return int(isFreeChest()) + int(!isBoughtItem(0)) + int(_hasSpecialOffer);
}
