#include "game/rules/gift_group_random.h"

#include <vector>

#include "game/core/data_json.h"
#include "game/core/utils.h"

cUnitContent cGiftGroupRandom::getGift(int amount) const {
    std::vector<cUnitContent> gifts;
    std::vector<int> weights;
    for (const ulo::Json& text : cDataJson::getJson(json_gift_group).at(_id).at("list"))
        weights.push_back(gifts.emplace_back(text.toString())._amount);
    int drawn = cUtils::getRandomIdx(weights);
    if (drawn < 0 || drawn >= int(gifts.size())) return {};
    gifts[size_t(drawn)]._amount = amount;
    return gifts[size_t(drawn)];
}
