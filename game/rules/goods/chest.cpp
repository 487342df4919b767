#include "game/rules/goods/chest.h"

#include <algorithm>
#include <numeric>

#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/goods/chest_system.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/shop_item.h"

static const ulo::Json& plain(const std::string& id) {
    return cDataJson::getJson(json_chest).at(id);
}

static const ulo::Json& ofRecruits(const std::string& id) {
    return cDataJson::getJson(json_chest_army).at(id);
}

std::string cChest::getName() const {
    return cText::getText(text_main, _id);
}

std::string cChest::getIcon() const {
    return plain(_id).toString("icon");
}

std::string cChest::getChestOpenIcon() const {
    return plain(_id).toString("icon_open");
}

std::string cChest::getCard() const {
    return plain(_id).toString("card");
}

int cChest::getNumSlot() const {
    return plain(_id).toInt("slot");
}

std::array<int, 4> cChest::getRarityList() const {
    std::array<int, 4> weights{};
    for (size_t i = 0; i < weights.size(); ++i) weights[i] = plain(_id).at("rarity").at(int(i)).toInt();
    return weights;
}

int cChest::getRarity() const {
    int slots = getNumSlot();
    return slots > 5 ? 2 : slots > 3 ? 1 : 0;
}

void cChest::acquire() const {
    if (plain(_id).exists()) cUnitContent("chest", _id, 1).acquire();
}

std::vector<cUnitContent> cChest::draw(int count, bool isDoubled) const {
    constexpr int kMost = 100;  // a mistyped number must not fill the memory
    std::vector<cUnitContent> contents;
    for (count = std::min(count, kMost); plain(_id).exists() && count > 0; --count)
        for (auto& reward :
             cSingleton<cChestSystem>::GetInstance()->getListUnitContentChest(plain(_id), isDoubled))
            contents.push_back(std::move(reward));
    return contents;
}

// --- Recruits

void cChestArmy::setChest(int position) {
    _id.clear();
    cDataJson::getJson(json_chest_army).at(position, _id);
}

std::string cChestArmy::getName() const {
    return cText::getText(text_main, _id);
}

std::string cChestArmy::getUrlAnim() const {
    return ofRecruits(_id).toString("url");
}

std::string cChestArmy::getUrlBuyAnim() const {
    return ofRecruits(_id).toString("url_buy");
}

std::string cChestArmy::getCard() const {
    return ofRecruits(_id).toString("card");
}

int cChestArmy::getNumSlot() const {
    return ofRecruits(_id).toInt("num_slot");
}

cUnitContent cChestArmy::getGift() const {
    return {"chest_army", _id, 1};
}

bool cChestArmy::isFree() const {
    return ofRecruits(_id).toString("price") == "free";
}

cUnitContent cChestArmy::getPrice() const {
    return cUnitContent(ofRecruits(_id).toString("price"));
}

cSale cChestArmy::getSale() const {
    cSale sale{getPrice(), {}, "chest_army:" + _id, isFree() ? "chest_random" : ""};
    sale.goods._list = cSingleton<cChestSystem>::GetInstance()->getListUnitContentChestArmy(ofRecruits(_id));
    return sale;
}

bool cChestArmy::isOnSale(const std::string& id) {
    return !cChestArmy(id).isFree() || cShopItem::isFreeChestArmy();
}

void cChestArmy::sold(const std::string& id) {
    if (cChestArmy(id).isFree()) cShopItem::boughtFreeChestArmy();
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("open_chest", "", 1);
}

// --- Groups

// In the table, the amount of each gift is its weight.
std::optional<cUnitContent> cGiftGroupRandom::getGift(int amount) const {
    std::vector<cUnitContent> gifts;
    std::vector<int> weights;
    for (const ulo::Json& gift : cDataJson::getJson(json_gift_group).at(_id).at("list"))
        weights.push_back(gifts.emplace_back(gift.toString())._amount);
    if (std::accumulate(weights.begin(), weights.end(), int64_t(0)) < 1) return {};
    cUnitContent& drawn = gifts[size_t(cUtils::getRandomIdx(weights))];
    drawn._amount = amount;
    return drawn;
}
