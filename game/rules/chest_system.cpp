#include "game/rules/chest_system.h"

#include <algorithm>
#include <numeric>

#include "engine/base/text.h"
#include "game/core/data_csv.h"
#include "game/core/expo_value.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/data/army_words.h"
#include "game/lobby/location_map.h"

cChestSystem::cChestSystem() {
    auto& sheet = cDataCSV::getSheet(sheet_chest_rarity);
    for (int i = 0; i < sheet.size(); ++i) {
        const cSheetData* reward = sheet.getRow(i);
        _rewards[reward->toString("rarity")].push_back(reward);
    }
}

// Below `count`; where there is nothing to choose, the sequence stays where it is.
static int drawBelow(int count) {
    return count > 1 ? Random::next() % count : 0;
}

// "money:gold:50|10^1.5", the formula taken at the player's stage.
static cUnitContent grownMoney(const std::string& text, bool isDoubled) {
    auto parts = cUtils::split(text, "|");
    cUnitContent money(parts[0]);
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    if (parts.size() > 1) money._amount = int(float(money._amount) + cExpoValue(parts[1]).getValue(stage));
    if (isDoubled) money._amount *= 2;
    return money;
}

static int drawRarity(const ulo::Json& weights) {
    int sum = std::accumulate(weights.begin(), weights.end(), 0,
                              [](int before, const ulo::Json& weight) { return before + weight.toInt(); });
    int drawn = drawBelow(sum);
    for (int rarity = 0; rarity < weights.size(); ++rarity)
        if ((drawn -= weights.at(rarity).toInt()) < 0) return rarity;
    return 0;
}

cUnitContent cChestSystem::draw(int rarity) const {
    rarity = std::clamp(rarity, 0, int(RARITY_NAME.size()) - 1);
    auto found = _rewards.find(RARITY_NAME[rarity]);
    if (found == _rewards.end()) return {};
    const cSheetData& reward = *found->second[drawBelow(int(found->second.size()))];
    int min = reward.toInt("min", 0), max = reward.toInt("max", 0);
    int amount = min < max ? min + drawBelow(max - min + 1) : min;
    cUnitContent content(format("%s:%s:%d", reward.toString("type"), reward.toString("content"), amount));
    if (content.getType() == content_material_skill || content.getType() == content_castle_material)
        content._amount *= rarity + 1;
    return content;
}

std::vector<cUnitContent> cChestSystem::getListUnitContentChest(const ulo::Json& chest,
                                                                bool isDoubled) const {
    std::vector<cUnitContent> list;
    auto& gifts = chest.at("gifts");
    if (!gifts.exists()) return list;

    for (const ulo::Json& gift : gifts.at("fixed")) list.emplace_back(gift.toString());
    auto& money = gifts.at("currency");
    if (money.size() > 0) list.push_back(grownMoney(money.at(drawBelow(money.size())).toString(), isDoubled));

    auto& fixedRarities = gifts.at("fixed_rarity");  // of the last slots
    int slots = chest.toInt("slot", 1), drawnSlots = slots - fixedRarities.size();
    for (int i = 0; i < slots; ++i) {
        bool isDrawn = i < drawnSlots;
        auto reward =
            draw(isDrawn ? drawRarity(chest.at("rarity")) : fixedRarities.at(i - drawnSlots).toInt());
        if (reward.getIsValid()) list.push_back(std::move(reward));
    }
    return list;
}
