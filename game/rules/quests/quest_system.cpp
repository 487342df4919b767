#include "game/rules/quests/quest_system.h"

#include <algorithm>
#include <vector>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/random.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/quests/quest_progress.h"
#include "game/ui/messages.h"
#include "game/ui/scene_system.h"

static constexpr const char* kSlot = "quest_slot_%d";
static constexpr const char* kNextSkip = "quest_slot_refesh";
static constexpr const char* kPoints = "quest_gift_point";
static constexpr const char* kChest = "quest_gift_idx";

static cDataSet& saved() {
    return *cDataBase::getTable(db_quest);
}

static Wait nextSkip() {
    return {saved(), kNextSkip, 86400};
}

// Each is offered for a part of the campaign.
static bool isUnlocked(const ulo::Json& row) {
    std::string before = row.toString("quest_require");
    const cQuest* required = before == "-1" ? nullptr : cQuest::create(before);
    if (required && !required->isClaimed()) return false;
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    return stage >= row.toInt("stage_require") && stage <= row.toInt("stage_until", stage);
}

// --- The slots

std::string cQuestSystem::getQuestID(int slot) const {
    return saved().getString(format(kSlot, slot));
}

cQuest* cQuestSystem::getQuest(int slot) const {
    return cQuest::create(getQuestID(slot));
}

bool cQuestSystem::isQuestInSlot(const std::string& id) const {
    for (int slot = 0; slot < kSlots; ++slot)
        if (getQuestID(slot) == id) return true;
    return false;
}

void cQuestSystem::checkQuest() {
    for (int slot = 0; slot < kSlots; ++slot) {
        cQuest* quest = getQuest(slot);
        int state = quest ? quest->getQuestState() : cQuest::CLAIMED;
        bool isOutgrown =
            state == cQuest::OFFERED && !isUnlocked(cDataJson::getJson(json_quests).at(quest->_id));
        if (isOutgrown) quest->setQuestState(cQuest::NOT_OFFERED);
        if (!quest || isOutgrown || (state == cQuest::CLAIMED && !quest->isWaiting())) generateNewQuest(slot);
    }
}

int cQuestSystem::getLastTimeRefesh() const {
    int last = 0;
    for (int slot = 0; slot < kSlots; ++slot) {
        const cQuest* quest = getQuest(slot);
        if (quest && quest->getQuestState() == cQuest::CLAIMED && quest->isWaiting())
            last = std::max(last, quest->getTimeToRefesh());
    }
    return last;
}

void cQuestSystem::playQuest(int slot) {
    const cQuest* quest = getQuest(slot);
    if (!quest || quest->getQuestState() != cQuest::OFFERED) return;
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("play_challenge_stage", "", 1);
    auto* progress = make<cQuestProgress>();
    progress->setSlotQuest(slot);
    progress->setQuestId(quest->_id);
    progress->setConditionType(quest->_conditionType);
    progress->_conditions = quest->_conditions;
    auto* stage = make<cStage>();
    stage->load(0, 1, cStage::SPECIAL_MAP, 0);
    stage->setMapUrl(quest->_mapUrl);
    stage->setQuestProgress(progress);
    cSceneSystem::toBattle(stage);
}

// --- Which quests come

// A claimed quest may come back into its own slot, but not into a second one.
static bool isEligible(const ulo::Json& row, int slot) {
    std::string id(row.getKeyName());
    const cQuest* quest = isUnlocked(row) ? cQuest::create(id) : nullptr;
    if (!quest || quest->isWaiting() || quest->getQuestState() == cQuest::WON) return false;
    const auto& system = *cSingleton<cQuestSystem>::GetInstance();
    bool isReturning = quest->getQuestState() == cQuest::CLAIMED && system.getQuestID(slot) == id;
    return isReturning || !system.isQuestInSlot(id);
}

static std::vector<std::string> eligibleQuests(int slot) {
    std::vector<std::string> ids;
    for (const ulo::Json& row : cDataJson::getJson(json_quests))
        if (isEligible(row, slot)) ids.emplace_back(row.getKeyName());
    return ids;
}

int cQuestSystem::getNumberQuestAvail() const {
    constexpr int kNoSlot = -1;
    return int(eligibleQuests(kNoSlot).size());
}

// Won, but without a slot: a version of the game that didn't know it gave that away. Its gift still waits.
static std::string findLostGift() {
    for (const ulo::Json& row : cDataJson::getJson(json_quests)) {
        const cQuest* quest = cQuest::create(std::string(row.getKeyName()));
        bool isWon = quest && quest->getQuestState() == cQuest::WON;
        if (isWon && !cSingleton<cQuestSystem>::GetInstance()->isQuestInSlot(quest->_id)) return quest->_id;
    }
    return "";
}

void cQuestSystem::generateNewQuest(int slot) {
    std::string won = findLostGift();
    if (!won.empty()) return saved().updateString(format(kSlot, slot), won);
    auto ids = eligibleQuests(slot);
    if (ids.empty()) return saved().updateString(format(kSlot, slot), "");
    addQuest(ids[size_t(Random::between(0, int(ids.size()) - 1))], slot);
}

void cQuestSystem::addQuest(const std::string& id, int slot) {
    saved().updateString(format(kSlot, slot), id, false);
    if (cQuest* quest = cQuest::create(id)) quest->setQuestState(cQuest::OFFERED);
}

void cQuestSystem::skipQuest(int slot) {
    cQuest* skipped = getQuest(slot);
    if (skipped && skipped->getQuestState() >= cQuest::WON) return;
    generateNewQuest(slot);
    if (skipped) skipped->setQuestState(cQuest::NOT_OFFERED);
    nextSkip().begin();
    sendEvent(event_quest_skipped, slot);
}

int cQuestSystem::getTimeToSkipQuest(int) const {
    return nextSkip().left();
}

int cQuestSystem::getSkipPrice() {
    return cDataJson::getJson(json_game_init).toInt("skip_challenge_price");
}

bool cQuestSystem::buySkip(int slot) {
    if (!cUnitContent("money", "diamond", getSkipPrice()).payOrTell()) return false;
    skipQuest(slot);
    return true;
}

int cQuestSystem::getNextPrice() {
    return cDataJson::getJson(json_game_init).toInt("next_challenge_price");
}

bool cQuestSystem::buyNext(int slot) {
    cQuest* quest = getQuest(slot);
    if (!quest || !cUnitContent("money", "diamond", getNextPrice()).payOrTell()) return false;
    quest->makeDoneTime();
    return true;
}

// --- The progress chest

static const ulo::Json& chestCircle() {
    return cDataJson::getJson(json_quest_gift_circle);
}

static int chestPlace() {
    int place = saved().getInt(kChest);
    return place < chestCircle().size() ? place : 0;
}

void cQuestSystem::addProgressGiftPoint(int points) {
    saved().updateIncreaseInt(kPoints, points);
}

int cQuestSystem::getGiftProgressPoint() const {
    return saved().getInt(kPoints);
}

int cQuestSystem::getGiftProgressIdx() const {
    return saved().getInt(kChest);
}

int cQuestSystem::getGiftProgressRequire() const {
    return chestCircle().at(chestPlace()).toInt("quest_point");
}

std::string cQuestSystem::getChestProgressId() const {
    return chestCircle().at(chestPlace()).toString("chest_id");
}

void cQuestSystem::acquireGiftProgress() {
    int required = getGiftProgressRequire();
    if (getGiftProgressPoint() < required)
        return cGameUtils::showRefusal(cText::getText(text_main, "txt_not_enough_quest_point"));
    std::string chest = getChestProgressId();
    if (!cDataJson::getJson(json_chest).at(chest).exists()) return;  // the points would be lost
    saved().setInt(kChest, (chestPlace() + 1) % chestCircle().size(), false);
    addProgressGiftPoint(-required);
    cUnitContent("chest", chest, 1).acquire();
}
