#include "game/rules/castle/training.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/expo_value.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_profiler.h"
#include "game/ui/messages.h"

static constexpr const char* kLevel = "level_barrack";

static cDataSet& saved() {
    return *cDataBase::getTable(db_training);
}

static const ulo::Json& table() {
    return cDataJson::getJson(json_training);
}

static int valueAt(const char* formula, int level) {
    return int(cExpoValue(table().toString(formula)).getValue(level));
}

static std::string armyKey(int slot) {
    return format("army_slot_%d", slot);
}

static std::string startKey(int slot) {
    return format("army_start_time_%d", slot);
}

static std::string endKey(int slot) {
    return format("army_end_time_%d", slot);
}

// --- A training

// One that the game no longer has leaves its place free.
std::string cTraining::getArmyIdTrain(int slot) const {
    std::string id = saved().getString(armyKey(slot));
    return armies().getArmy(id) ? id : "";
}

int cTraining::getTimeStartTrain(int slot) const {
    return saved().getInt(startKey(slot));
}

int cTraining::getTimeEndTrain(int slot) const {
    return saved().getInt(endKey(slot));
}

static Wait course(int slot) {
    return {saved(), endKey(slot), table().toInt("time_to_train") * 60};
}

int cTraining::getTimeLeft(int slot) const {
    return course(slot).left();
}

int cTraining::getTimeToTrain() const {
    return table().toInt("time_to_train") * 60;
}

int cTraining::getExpToAcquire(int slot) const {
    int exp = valueAt("exp_acquire", getLevelBarrack());
    return slot == kPremiumSlot ? exp + exp * table().toInt("exp_bonus_premium") / 100 : exp;
}

bool cTraining::startTrain(int slot, const std::string& armyId) {
    if (slot < 0 || slot >= kSlots || !getArmyIdTrain(slot).empty()) return false;
    saved().updateString(armyKey(slot), armyId, false);
    saved().setInt(startKey(slot), cUtils::getCurTime(), false);
    course(slot).begin();
    sendEvent(event_training_changed);
    return true;
}

int cTraining::acquireTrain(int slot) {
    std::string armyId = getArmyIdTrain(slot);
    if (armyId.empty()) return 0;
    int exp = getExpToAcquire(slot);
    saved().updateString(armyKey(slot), "");
    if (cArmyData* army = armies().getArmy(armyId)) army->addExp(exp);
    sendEvent(event_training_changed);
    return exp;
}

bool cTraining::isTraining() const {
    return !getArmyIdTrain(0).empty() || !getArmyIdTrain(1).empty();
}

bool cTraining::isTrainingFinish(int slot) const {
    return course(slot).due();
}

// By the whole minutes that are left.
int64_t cTraining::getPriceToSkip(int slot) const {
    if (getArmyIdTrain(slot).empty() || isTrainingFinish(slot)) return 0;
    int64_t minutes = (course(slot).left() - 1) / 60, all = table().toInt("time_to_train");
    int64_t percent = all ? minutes * 100 / all : 0;
    int64_t exp = getExpToAcquire(slot) * percent / 100;
    return std::max<int64_t>(1, int64_t(table().toFloat("gold_per_exp") * float(exp)));
}

int64_t cTraining::getTotalPriceToSkip() const {
    return getPriceToSkip(0) + getPriceToSkip(1);
}

static bool payGold(int64_t price) {
    return price < 1 || player().reduceGold(price);
}

bool cTraining::buyEnd(int slot) {
    if (!payGold(getPriceToSkip(slot))) return false;
    course(slot).end();
    return true;
}

// --- The building

int cTraining::getLevelBarrack() const {
    return saved().getInt(kLevel, 1);
}

cListUnitContent cTraining::getListUnitMaterial() const {
    cListUnitContent list;
    for (const ulo::Json& material : table().at("material"))
        list._list.emplace_back().loadWithExpo(material.toString(), getLevelBarrack());
    return list;
}

void cTraining::upgradeBarrack() {
    if (!getListUnitMaterial().buyCost())
        return cGameUtils::showRefusal(cText::getText(text_main, "txt_not_enough_material"));
    saved().setInt(kLevel, getLevelBarrack() + 1);
}

bool cTraining::buyUpgradeNow() {
    if (!getListUnitMaterial().isCanBuy() || !payGold(getTotalPriceToSkip())) return false;
    sendEvent(event_training_claimed);  // the page collects what it shows
    for (int slot = 0; slot < kSlots; ++slot) acquireTrain(slot);
    upgradeBarrack();
    return true;
}

int cTraining::getLevelArmyLimit() const {
    return valueAt("level_army_limit", getLevelBarrack());
}

int cTraining::getNextLevelArmyLimit() const {
    return valueAt("level_army_limit", getLevelBarrack() + 1);
}

int cTraining::getNextExpToAcquire() const {
    return valueAt("exp_acquire", getLevelBarrack() + 1);
}

int cTraining::getBarrackRequire(int armyLevel) const {
    constexpr int kLookAhead = 1000;  // the formula may never get there
    cExpoValue limit(table().toString("level_army_limit"));
    int level = getLevelBarrack() + 1, last = level + kLookAhead;
    while (level < last && int(limit.getValue(level)) <= armyLevel) ++level;
    return level;
}
