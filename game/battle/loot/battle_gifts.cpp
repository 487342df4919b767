#include "engine/base/text.h"
#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/battle/loot/reward_drop.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/stage.h"

std::string cGameView::getGiftMidGame() const {
    std::vector<std::string> gifts{"castle_material:wood:1", "castle_material:plank:1",
                                   "castle_material:stone:1"};
    for (const char* heroClass : HERO_CLASSES) {
        const cArmyData* army = armies().getArmy(armies().getArmyUsing(heroClass));
        if (army && army->isCardWanted()) gifts.push_back(format("material_army:%s:1", army->getId()));
    }
    return gifts[size_t(Random::between(0, int(gifts.size()) - 1))];
}

// "weapon:0:1^3|head:0:1": each with its weight, which is 1 where there is none.
static std::string drawGift(const std::string& gifts) {
    std::vector<std::pair<std::string, int>> entries;
    int total = 0;
    for (const std::string& entry : cUtils::split(gifts, "|")) {
        auto parts = cUtils::split(entry, "^");
        int weight = parts.size() == 2 ? cUtils::toInt(parts[1], -1) : 1;
        entries.emplace_back(parts.empty() ? "" : parts[0], weight);
        total += weight;
    }
    int roll = Random::between(0, total - 1);
    for (auto& [gift, weight] : entries)
        if ((roll -= weight) < 0) return gift;
    return entries.empty() ? "" : entries[0].first;
}

static std::string receivedKey(const cStage& stage) {
    return format("stage_receive_%d", stage.getLevel());
}

std::string cGameView::getWeaponGiftEndGame() const {
    const cStage& stage = *getStage();
    if (stage.getModeGame() != cStage::CAMPAIGN) return "";
    bool isReceived = cDataBase::getTable(db_stage_gift)->getBool(receivedKey(stage));
    const char* column = isReceived ? "gift_repeat" : "gift_win";
    const cSheetData* row = cDataCSV::getStageGifts(stage.getLevel() + 30 * stage.getLocation() - 29);
    return row ? drawGift(row->toString(column)) : "";
}

void cGameView::markWeaponGift() const {
    cDataBase::getTable(db_stage_gift)->setBool(receivedKey(*getStage()), true);
}

void cGameView::addRewardDrop(Node* drop, Vec2 at) {
    if (auto* touch = drop->component<cCollectTouch>(cRewardDrop::COMPONENT_NAME))
        _rewardDropList->addTouch(touch);
    drop->setPosition(at);
    drop->setScale(0.5f);
    addToGameView(drop, amongUnits(at.y));
}
