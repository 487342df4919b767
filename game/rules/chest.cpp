#include "game/rules/chest.h"

#include <numeric>
#include <vector>

#include "game/core/data_json.h"
#include "game/core/utils.h"

std::string cChest::getIcon() const {
    return cDataJson::getJson(json_chest).at(_id).toString("icon");
}

std::string cChest::getChestOpenIcon() const {
    return cDataJson::getJson(json_chest).at(_id).toString("icon_open");
}

std::string cChestArmy::getUrlAnim() const {
    return cDataJson::getJson(json_chest_army).at(_id).toString("url");
}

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
