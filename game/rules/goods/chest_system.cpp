#include "game/rules/goods/chest_system.h"

#include <algorithm>
#include <array>
#include <numeric>

#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/expo_value.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/ui/messages.h"

// --- Rarities

cChestUnit::cChestUnit(const cSheetData& row)
    : cUnitContent(row.toString("type"), row.toString("content"), 1),
      _min(row.toInt("min", 0)),
      _max(row.toInt("max", 0)),
      _rarity(cGameUtils::getRarityId(row.toString("rarity"))) {}

cUnitContent cChestUnit::getUnitContent() {
    _amount = Random::between(_min, _max);
    if (getType() == content_material_skill || getType() == content_castle_material) _amount *= _rarity + 1;
    return *this;
}

static bool isOfUse(const cUnitContent& reward) {
    return reward.getType() != content_material_skill || armies().isSkillCardWanted(reward.getId());
}

std::vector<cChestUnit*> cChestRarity::getOfUse() {
    std::vector<cChestUnit*> units;
    for (cChestUnit& unit : _list)
        if (isOfUse(unit)) units.push_back(&unit);
    return units;
}

cUnitContent cChestRarity::getRandom() {
    auto units = getOfUse();
    return units.empty() ? cUnitContent()
                         : units[size_t(Random::between(0, int(units.size()) - 1))]->getUnitContent();
}

cChestSystem::cChestSystem() {
    auto& sheet = cDataCSV::getSheet(sheet_chest_rarity);
    for (int i = 0; i < sheet.size(); ++i) {
        const cSheetData& row = *sheet.getRow(i);
        _rarities[row.toString("rarity")]._list.emplace_back(row);
    }
}

cChestRarity& cChestSystem::getChestRarity(int rarity) {
    return _rarities[RARITY_NAME[std::clamp(rarity, 0, int(RARITY_NAME.size()) - 1)]];
}

// --- Plain chests

// "money:gold:50|10^1.5", the formula taken at the player's stage.
static cUnitContent grownMoney(const std::string& text, bool isDoubled) {
    auto parts = cUtils::cut(text, "|");
    cUnitContent money{std::string(parts[0])};
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    if (parts.size() > 1) money._amount = int(float(money._amount) + cExpoValue(parts[1]).getValue(stage));
    if (isDoubled) money._amount *= 2;
    return money;
}

static int drawRarity(const ulo::Json& weights) {
    std::vector<int> list;
    for (const ulo::Json& weight : weights) list.push_back(weight.toInt());
    return cUtils::getRandomIdx(list);
}

std::vector<cUnitContent> cChestSystem::getListUnitContentChest(const ulo::Json& chest, bool isDoubled) {
    std::vector<cUnitContent> list;
    auto& gifts = chest.at("gifts");
    if (!gifts.exists()) return list;

    for (const ulo::Json& gift : gifts.at("fixed")) list.emplace_back(gift.toString());
    auto& money = gifts.at("currency");
    if (money.size() > 0)
        list.push_back(grownMoney(money.at(Random::between(0, money.size() - 1)).toString(), isDoubled));

    auto& fixedRarities = gifts.at("fixed_rarity");  // of the last slots
    int slots = chest.toInt("slot", 1), drawnSlots = slots - fixedRarities.size();
    for (int i = 0; i < slots; ++i) {
        bool isDrawn = i < drawnSlots;
        auto reward =
            getGiftChest(isDrawn ? drawRarity(chest.at("rarity")) : fixedRarities.at(i - drawnSlots).toInt());
        if (reward.getIsValid()) list.push_back(std::move(reward));
    }
    return list;
}

// Of all slots together, in percent. Some may have a rarity of their own.
static std::array<float, 4> sharesOf(const ulo::Json& chest) {
    std::array<float, 4> shares{};
    auto& weights = chest.at("rarity");
    auto& fixedRarities = chest.at("gifts").at("fixed_rarity");
    int slots = std::max(chest.toInt("slot", 1), 1), fixed = std::min(fixedRarities.size(), slots), total = 0;
    for (const ulo::Json& weight : weights) total += weight.toInt();
    for (size_t rarity = 0; rarity < shares.size(); ++rarity) {
        float drawn = total > 0 ? float(weights.at(int(rarity)).toInt()) / float(total) : rarity == 0;
        shares[rarity] = 100 * drawn * float(slots - fixed) / float(slots);
    }
    for (int i = fixedRarities.size() - fixed; i < fixedRarities.size(); ++i)
        shares[size_t(std::clamp(fixedRarities.at(i).toInt(), 0, 3))] += 100 / float(slots);
    return shares;
}

std::vector<cChestChance> cChestSystem::getListUnitChestValid(const ulo::Json& chest) {
    std::vector<cChestChance> list;
    auto shares = sharesOf(chest);
    for (size_t rarity = 0; rarity < shares.size(); ++rarity) {
        auto units = getChestRarity(int(rarity)).getOfUse();
        for (const cChestUnit* unit : units) list.push_back({*unit, shares[rarity] / float(units.size())});
    }
    return list;
}

// --- Chests of recruits

namespace {
struct Recruit {
    enum Use { NOW, LATER, NEVER };

    explicit Recruit(const std::string& text) {  // "material_army:Archer:3|40"
        auto parts = cUtils::cut(text, "|");
        reward = cUnitContent(std::string(parts[0]));
        weight = parts.size() > 1 ? cUtils::toNumber(parts[1]) : -1;
        use = useOf();
    }

    cUnitContent reward;
    int weight;
    Use use;

private:
    // New cats are for who doesn't have them, and may; fragments are for who has the cat, and lacks some.
    Use useOf() const {
        bool isNew = reward.getType() == content_army_unlock;
        if (!isNew && reward.getType() != content_material_army) return NOW;
        const cArmyData* army = armies().getArmy(reward.getId());
        if (!army) return NOW;
        bool isOwned = army->getCurLevel() > 0;
        if (!isOwned && !army->isDue()) return LATER;
        bool isWanted = isNew ? !isOwned : isOwned && army->isCardWanted();
        return isWanted ? NOW : NEVER;
    }
};
}

static std::vector<Recruit> recruitsOf(const ulo::Json& chest) {
    std::vector<Recruit> list;
    for (const ulo::Json& gift : chest.at("gifts")) list.emplace_back(gift.toString());
    return list;
}

std::vector<cUnitContent> cChestSystem::getListUnitContentChestArmy(const ulo::Json& chest) const {
    std::vector<cUnitContent> list;
    auto recruits = recruitsOf(chest);
    std::erase_if(recruits, [](const Recruit& recruit) { return recruit.use != Recruit::NOW; });
    for (int slots = chest.toInt("num_slot", 1); slots > 0; --slots) {
        std::vector<int> weights;
        for (const Recruit& recruit : recruits) weights.push_back(recruit.weight);
        if (std::accumulate(weights.begin(), weights.end(), int64_t(0)) < 1) break;
        cUnitContent reward = recruits[size_t(cUtils::getRandomIdx(weights))].reward;
        reward.reload();  // a range is drawn for each slot
        list.push_back(reward);
        if (reward.getType() != content_army_unlock) continue;
        std::erase_if(recruits,
                      [](const Recruit& recruit) { return recruit.reward.getType() == content_army_unlock; });
    }
    return list;
}

std::vector<cChestChance> cChestSystem::getListUnitChestArmyValid(const ulo::Json& chest) const {
    std::vector<cChestChance> list;
    auto recruits = recruitsOf(chest);
    int total = 0;
    for (const Recruit& recruit : recruits) total += recruit.use == Recruit::NOW ? recruit.weight : 0;
    for (auto use : {Recruit::NOW, Recruit::LATER}) {
        for (Recruit& recruit : recruits) {
            if (recruit.use != use) continue;
            bool isNow = use == Recruit::NOW;
            recruit.reward._amount = isNow;
            list.push_back(
                {recruit.reward, isNow && total > 0 ? 100.0f * float(recruit.weight) / float(total) : 0});
        }
    }
    return list;
}

void cGameUtils::cheatChestGift() {
    constexpr int kOpenings = 1000;
    auto& chest = cDataJson::getJson(json_chest).at("victory_chest");
    std::string lines;
    for (int i = 0; i < kOpenings; ++i) {
        for (auto& reward : cSingleton<cChestSystem>::GetInstance()->getListUnitContentChest(chest, false))
            lines += reward.getRewardInfo() + ";";
        lines += "\n";
    }
    bool written = cUtils::writeData("chest_gift_tracking.csv", lines);
    showRefusal(written ? "CHECK_TRACKING GIFT DONE" : "CHECK_TRACKING GIFT FAILED");
}
