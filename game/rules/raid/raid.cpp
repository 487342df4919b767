#include "game/rules/raid/raid.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/raid/raid_system.h"

static constexpr const char* kEnd = "%s_time_end";
static constexpr const char* kAdWatched = "%s_raid_ads";
static constexpr const char* kArmy = "quest_%s_slot_%d";
static constexpr const char* kState = "quest_%s_state";

static cDataSet& saved() {
    return *cDataBase::getTable(db_raid2);
}

// --- The mission

void cRaid::load(const ulo::Json& mission, const std::string& id) {
    _id = id;
    _time = mission.toFloat("time");
    _gift = mission.toString("gift");
    const ulo::Json& slots = mission.at("slot");
    _slotCount = std::min(slots.size(), kMostSlots);
    for (int i = 0; i < _slotCount; ++i) {
        auto parts = cUtils::split(slots.at(i).toString(), ":");
        _slotClass[size_t(i)] = parts[0];
        _slotLevel[size_t(i)] = parts.size() > 1 ? cUtils::toNumber(parts[1]) : -1;
    }
}

Wait cRaid::journey() const {
    return {saved(), format(kEnd, _id), int(_time * 3600)};
}

void cRaid::startTime() {
    journey().begin();
}

int cRaid::getTimeFinish() const {
    return saved().getInt(format(kEnd, _id));
}

int cRaid::getTimeLeft() const {
    return journey().left();
}

bool cRaid::isCanShowAds() const {
    return saved().getInt(format(kAdWatched, _id)) == 0;
}

void cRaid::reduceTime(int seconds) {
    if (!isRuning() || !isCanShowAds()) return;
    journey().shorten(seconds);
    saved().setInt(format(kAdWatched, _id), 1);
}

void cRaid::reload() {
    saved().setInt(format(kEnd, _id), 0, false);
    saved().setInt(format(kAdWatched, _id), 0);
}

// --- The mission on the board

bool cQuestRaid::loadQuest(const std::string& rarity, const std::string& id) {
    _rarity = rarity;
    _id = id;
    const ulo::Json& mission = cDataJson::getJson(json_raid).at("missions").at(rarity).at(id);
    if (mission.exists()) _raid.load(mission, id);
    return mission.exists();
}

std::string cQuestRaid::getName() const {
    return cText::getText(text_raid, "txt_" + _id);
}

int cQuestRaid::getState() const {
    return saved().getInt(format(kState, _id));
}

void cQuestRaid::setState(int state) {
    saved().setInt(format(kState, _id), state);
}

std::string cQuestRaid::getArmySelect(int slot) const {
    return saved().getString(format(kArmy, _id, slot));
}

void cQuestRaid::setArmySelect(int slot, const std::string& armyId) {
    saved().updateString(format(kArmy, _id, slot), armyId);
}

std::vector<std::string> cQuestRaid::getArmyInQuest() const {
    std::vector<std::string> armies;
    if (!_raid.isRuning() || getState() == CLAIMED) return armies;
    for (int slot = 0; slot < _raid._slotCount; ++slot)
        if (std::string army = getArmySelect(slot); !army.empty()) armies.push_back(std::move(army));
    return armies;
}

bool cQuestRaid::startTime(const std::vector<std::string>& armies) {
    auto* system = cSingleton<cRaidSystem>::GetInstance();
    if (getState() == CLAIMED || _raid.isRuning() || int(armies.size()) < _raid._slotCount) return false;
    for (auto army = armies.begin(); army != armies.begin() + _raid._slotCount; ++army) {
        bool isTwice = std::find(armies.begin(), army, *army) != army;
        if (army->empty() || isTwice || system->isArmyInRaid(*army)) return false;
    }
    for (int slot = 0; slot < _raid._slotCount; ++slot) {
        system->setArmyRaid(armies[size_t(slot)], true);
        setArmySelect(slot, armies[size_t(slot)]);
    }
    _raid.startTime();
    return true;
}

bool cQuestRaid::finishQuest() {
    if (getState() == CLAIMED || !_raid.isCanClaim()) return false;
    for (const std::string& army : getArmyInQuest())
        cSingleton<cRaidSystem>::GetInstance()->setArmyRaid(army, false);
    setState(CLAIMED);
    cGameUtils::showAddUnitContent(cListUnitContent(_raid._gift));
    return true;
}

void cQuestRaid::reload() {
    for (int slot = 0; slot < _raid._slotCount; ++slot)
        if (!getArmySelect(slot).empty()) setArmySelect(slot, "");
    _raid.reload();
}
