#include "game/rules/boosts/boost_system.h"

#include <algorithm>

#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/wait.h"
#include "game/rules/boosts/item_boost.h"

static constexpr const char* kFreeTime = "boost_free_time_left";  // game time at which the wait ends

static cDataSet& saved() {
    return *cDataBase::getTable(db_item_boost);
}

static std::string levelKey(const std::string& id) {
    return "level_" + id;
}

static std::string timeKey(const std::string& id) {
    return "time_left_v2_" + id;
}

int cBoostSystem::getLevelBoost(const std::string& id) {
    return saved().getInt(levelKey(id));
}

bool cBoostSystem::isMaxLevel(const std::string& id) {
    constexpr int kHighest = 3;
    return getLevelBoost(id) >= kHighest;
}

int cBoostSystem::getBoostTimeLeft(const std::string& id) {
    return std::max(saved().getInt(timeKey(id)), 0);
}

std::vector<std::string> cBoostSystem::getListBoostRandom() {
    std::vector<std::string> list;
    for (const ulo::Json& row : cDataJson::getJson(json_boost_item)) {
        std::string id(row.getKeyName());
        if (id != GAME_SPEED && !isMaxLevel(id)) list.push_back(id);
    }
    return list;
}

// --- Beginning and end

void cBoostSystem::useBoostItem(const std::string& id, bool extend) {
    int left = extend ? getBoostTimeLeft(id) : 0;
    saved().setInt(timeKey(id), cItemBoost(id).getTimeAvail() + left);
    if (!isMaxLevel(id)) saved().updateIncreaseInt(levelKey(id), 1);
}

void cBoostSystem::resetBoostItem(const std::string& id) {
    saved().setInt(timeKey(id), 0);
    resetLevel(id);
    saved().setInt(kFreeTime, 0);
}

void cBoostSystem::resetLevel(const std::string& id) {
    saved().setInt(levelKey(id), 0);
}

// --- Time that was played

void cBoostSystem::resetTimePlayed(float seconds) {
    for (const ulo::Json& row : cDataJson::getJson(json_boost_item)) {
        std::string id(row.getKeyName());
        int before = getBoostTimeLeft(id);
        if (id == GAME_SPEED || before == 0) continue;
        int left = int(float(before) - seconds);
        if (left < 1) resetLevel(id);
        saved().setInt(timeKey(id), std::max(left, 0));
    }
}

void cBoostSystem::resetBoostSpeedTime(float secondsLeft) {
    saved().setInt(timeKey(GAME_SPEED), int(secondsLeft));
}

// --- The free one

static Wait nextFree() {
    return {saved(), kFreeTime, 180};
}

int cBoostSystem::getBoostFreeTime() {
    return nextFree().left();
}

void cBoostSystem::setBoostFreeTime() {
    nextFree().begin();
}
