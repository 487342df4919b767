#include "game/rules/shop/black_market.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"

static constexpr const char* kSet = "gift_idx";
static constexpr const char* kShown = "slot_buyed";  // the sets of this round: "2,0"
static constexpr const char* kNextTime = "time_to_refesh";
static constexpr int kSlots = 4;

static cDataSet& saved() {
    return *cDataBase::getTable(db_black_market);
}

static Wait stay() {
    return {saved(), kNextTime, 12 * 3600};
}

static int setCount() {
    return cDataJson::getJson(json_black_market).size();
}

static std::string slotKey(int slot) {
    return format("gift_slot_%d", slot);
}

int cBlackMarket::getGiftIdx() const {
    return saved().getInt(kSet, -1);
}

bool cBlackMarket::isBought(int slot) const {
    return saved().getBool(slotKey(slot));
}

void cBlackMarket::setBought(int slot) {
    saved().setBool(slotKey(slot), true);
}

int cBlackMarket::getTimeRefeshLeft() const {
    return stay().left();
}

void cBlackMarket::checkLoad() {
    if (setCount() > 0 && (getGiftIdx() >= setCount() || stay().due())) refeshSlot();
}

// Sets that are yet to come in this round; of all when it is over.
static std::vector<int> nextSets(const std::string& shown) {
    std::vector<int> sets;
    for (int i = 0; i < setCount(); ++i) sets.push_back(i);
    for (std::string_view one : cUtils::cut(shown, ",")) std::erase(sets, cUtils::toNumber(one));
    return sets;
}

void cBlackMarket::refeshSlot() {
    std::string shown = getGiftIdx() < setCount() ? saved().getString(kShown) : "";
    auto sets = nextSets(shown);
    if (sets.empty()) sets = nextSets(shown = "");
    int next = sets[size_t(Random::between(0, int(sets.size()) - 1))];
    saved().updateString(kShown, shown.empty() ? std::to_string(next) : format("%s,%d", shown, next), false);
    for (int slot = 0; slot < kSlots; ++slot) saved().setInt(slotKey(slot), 0, false);
    saved().setInt(kSet, next, false);
    stay().begin();
}

// --- For sales

static cBlackMarket& market() {
    return *player().getBlackMarket();
}

// The slot, or -1 when the salesman has new goods meanwhile.
static int slotOf(const std::string& what) {
    auto places = cUtils::cut(what, ":");
    bool isThere = places.size() == 2 && cUtils::toNumber(places[0]) == market().getGiftIdx();
    return isThere ? cUtils::toNumber(places[1]) : -1;
}

bool cBlackMarket::isOnSale(const std::string& what) {
    return !market().isBought(slotOf(what));
}

void cBlackMarket::sold(const std::string& what) {
    if (int slot = slotOf(what); slot != -1) market().setBought(slot);
    sendEvent(event_salesman);
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("buy_black_market", "", 1);
}
