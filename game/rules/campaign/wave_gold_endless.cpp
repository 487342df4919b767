#include "game/rules/campaign/wave_gold_endless.h"

#include <algorithm>
#include <climits>

#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/campaign/location_map.h"
#include "game/services/qmx_sdk.h"

static constexpr const char *kMost = "cur_max_zombies", *kWaiting = "cur_zombies_avail",
                            *kSince = "last_time_update";

static cDataSet& saved() {
    return *cDataBase::getTable(db_wave_gold);
}

cWaveGoldEndless::cWaveGoldEndless()
    : _refillSeconds(
          int(cDataJson::getJson(json_game_init).at("gold_endless").toFloat("minute_refesh_gold") * 60)) {
    int best = cSingleton<cLocationMap>::GetInstance()->getBestEndless(1);
    if (getMaxZombies() == 0 && best >= 1) setMaxZombies(best);
}

// In gold they are worth too much to believe any save.
int cWaveGoldEndless::getMaxZombies() const {
    constexpr int kHighest = 10'000;
    return std::clamp(saved().getInt(kMost, 5), 0, kHighest);
}

int cWaveGoldEndless::getCurZombiesAvail() const {
    return std::clamp(saved().getInt(kWaiting), 0, getMaxZombies());
}

void cWaveGoldEndless::setMaxZombies(int count) {
    if (getMaxZombies() == 0) saved().setInt(kSince, cUtils::getCurTime());
    if (getMaxZombies() >= count) return;
    checkZombies();
    saved().setInt(kMost, count);
}

void cWaveGoldEndless::addMoreZombies(int count) {
    saved().setInt(kWaiting, std::min(getMaxZombies(), getCurZombiesAvail() + count));
}

void cWaveGoldEndless::checkZombies() {
    if (getCurZombiesAvail() >= getMaxZombies() || _refillSeconds <= 0) return;
    int now = cUtils::getCurTime(),
        since = std::min(saved().getInt(kSince), now);  // it may have been set back
    int come = (now - since) / _refillSeconds;
    if (come > 0) addMoreZombies(come);
    bool isFull = getCurZombiesAvail() >= getMaxZombies();
    saved().setInt(kSince, isFull ? now : since + come * _refillSeconds);
    if (!isFull) remind();
}

void cWaveGoldEndless::remind() const {
    constexpr int kReminder = 6;
    int64_t missing = getMaxZombies() - getCurZombiesAvail() - 1;
    int64_t milliseconds = (missing * _refillSeconds + getTimeLeftRefesh()) * 1000;
    qmxSDKv2::sendPushNotify(cText::getText(text_notify, "txt_endless_reward_title"),
                             cText::getText(text_notify, "txt_endless_reward"),
                             int(std::min<int64_t>(milliseconds, INT_MAX)), kReminder);
}

int cWaveGoldEndless::getTimeLeftRefesh() const {
    if (getCurZombiesAvail() >= getMaxZombies()) return 0;
    return std::clamp(saved().getInt(kSince) + _refillSeconds - cUtils::getCurTime(), 0, _refillSeconds);
}

void cWaveGoldEndless::clearAllZombies() {
    if (getCurZombiesAvail() >= getMaxZombies()) saved().setInt(kSince, cUtils::getCurTime());
    saved().setInt(kWaiting, 0);
    sendEvent(event_zombies_taken);
}

int cWaveGoldEndless::getGold() const {
    return getCurZombiesAvail() *
           cDataJson::getJson(json_game_init).at("gold_endless").toInt("gold_of_waiting");
}

cUnitContent cWaveGoldEndless::takeGold(int factor) {
    cUnitContent gold("money", "gold", getGold() * factor);
    clearAllZombies();
    gold.acquire();
    return gold;
}
