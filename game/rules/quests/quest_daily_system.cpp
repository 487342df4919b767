#include "game/rules/quests/quest_daily_system.h"

#include <algorithm>

#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/random.h"
#include "game/core/startup.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/goods/unit_content.h"

static constexpr const char* kQuests = "daily_quest_progress";   // "key,progress,claimed|..."
static constexpr const char* kGiftsClaimed = "exp_gift_status";  // "1,0,0,0,0"
static constexpr const char* kExp = "quest_exp";
static constexpr const char* kReset = "time_to_refesh";
static constexpr size_t kQuestsOfADay = 10;
static constexpr const char* kLogin = "login_to_game";

static cDataSet& saved() {
    return *cDataBase::getTable(db_quest_daily);
}

// --- A new day

static Wait day() {
    return Wait::forDay(saved(), kReset);
}

int cQuestDailySystem::getTimeToReset() const {
    return day().left();
}

void cQuestDailySystem::checkToRefeshQuest() {
    bool isNewDay = getTimeToReset() <= 0;
    if (isNewDay) {
        day().begin();
        saved().updateString(kGiftsClaimed, "", false);
        saved().setInt(kExp, 0, false);
        loadQuestGifts();
        _listQuest.clear();
    }
    loadNewQuest();
    bool isStarting = cSingleton<cStartup>::s_instance;  // which counts by itself
    if (isNewDay && !isStarting) addProgress(kLogin, "", 1);
}

// New players begin with few, and get more as the campaign opens what they ask for.
void cQuestDailySystem::loadNewQuest() {
    std::vector<cQuestDaily> more;
    for (const ulo::Json& row : cDataJson::getJson(json_quest_daily))
        if (cQuestDaily quest{std::string(row.getKeyName())};
            quest.isOpen() && quest.isPossible() && !isQuestInProgress(quest._key))
            more.push_back(std::move(quest));
    for (; _listQuest.size() < kQuestsOfADay && !more.empty(); saveQuest()) {
        auto drawn = more.begin() + Random::between(0, int(more.size()) - 1);
        _listQuest.push_back(std::move(*drawn));
        more.erase(drawn);
    }
}

// --- The list

void cQuestDailySystem::loadQuest() {
    _listQuest.clear();
    for (const std::string& text : cUtils::split(saved().getString(kQuests), "|"))
        if (cQuestDaily quest; quest.loadData(text)) _listQuest.push_back(std::move(quest));
    sortQuest();
}

void cQuestDailySystem::saveQuest() {
    std::string text;
    for (const cQuestDaily& quest : _listQuest) text += (text.empty() ? "" : "|") + quest.toData();
    saved().updateString(kQuests, text);
    sortQuest();
}

void cQuestDailySystem::sortQuest() {
    std::stable_sort(_listQuest.begin(), _listQuest.end(), &sortPiorityQuest);
}

bool cQuestDailySystem::sortPiorityQuest(const cQuestDaily& a, const cQuestDaily& b) {
    auto rank = [](const cQuestDaily& quest) { return quest.isInProgress() + quest.isCanAcquire(); };
    return rank(a) > rank(b);
}

bool cQuestDailySystem::isQuestInProgress(const std::string& key) const {
    return std::any_of(_listQuest.begin(), _listQuest.end(), [&](auto& quest) { return quest._key == key; });
}

// --- What the player does

void cQuestDailySystem::addProgress(std::string_view type, std::string_view id, int count) {
    // The lobby may have been open since yesterday. The login is counted by the new day itself.
    if (type != kLogin && getTimeToReset() == 0) checkToRefeshQuest();
    for (cQuestDaily& quest : _listQuest)
        if (quest.isInProgress() && quest._type == type && (quest._id.empty() || quest._id == id))
            quest._progress += count;
    saveQuest();
}

void cQuestDailySystem::claimQuest(const std::string& key) {
    auto quest = std::find_if(_listQuest.begin(), _listQuest.end(),
                              [&](auto& one) { return one._key == key && one.isCanAcquire(); });
    if (quest != _listQuest.end()) {
        quest->_isClaimed = true;
        addExp(quest->_exp);
    }
    saveQuest();
    sendEvent(event_daily_quests);
}

void cQuestDailySystem::forceFinishQuest(const std::string& key) {
    auto quest =
        std::find_if(_listQuest.begin(), _listQuest.end(), [&](auto& one) { return one._key == key; });
    if (quest == _listQuest.end()) quest = _listQuest.insert(quest, cQuestDaily(key));
    quest->forceFinishQuest();
    saveQuest();
}

// --- Experience and its gifts

int cQuestDailySystem::getCurExp() const {
    return saved().getInt(kExp);
}

void cQuestDailySystem::setCurExp(int exp) {
    saved().setInt(kExp, exp);
}

void cQuestDailySystem::loadQuestGifts() {
    _isGiftClaimed.fill(false);
    auto flags = cUtils::splitNumberArray(saved().getString(kGiftsClaimed));
    for (size_t slot = 0; slot < std::min(flags.size(), _isGiftClaimed.size()); ++slot)
        _isGiftClaimed[slot] = flags[slot] == 1;
}

bool cQuestDailySystem::isExpGiftClaimed(int slot) const {
    return slot >= 0 && slot < kGifts && _isGiftClaimed[size_t(slot)];
}

bool cQuestDailySystem::isCanClaimGiftSlot(int slot) const {
    return getCurExp() >= kExpEach * (slot + 1) && !isExpGiftClaimed(slot);
}

void cQuestDailySystem::claimGiftSlot(int slot) {
    if (slot < 0 || slot >= kGifts || !isCanClaimGiftSlot(slot)) return;
    _isGiftClaimed[size_t(slot)] = true;
    std::string flags;
    for (bool isClaimed : _isGiftClaimed)
        flags += std::string(flags.empty() ? "" : ",") + (isClaimed ? "1" : "0");
    saved().updateString(kGiftsClaimed, flags);
    cUnitContent(cDataJson::getJson(json_game_init).toString("daily_quest_gift")).acquire();
    sendEvent(event_daily_quests);
}

bool cQuestDailySystem::isNotify() const {
    if (std::any_of(_listQuest.begin(), _listQuest.end(), [](auto& quest) { return quest.isCanAcquire(); }))
        return true;
    for (int slot = 0; slot < kGifts; ++slot)
        if (isCanClaimGiftSlot(slot)) return true;
    return false;
}
