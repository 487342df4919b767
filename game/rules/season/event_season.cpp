#include "game/rules/season/event_season.h"

#include <algorithm>

#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/screens.h"
#include "game/rules/season/event_season_obj.h"
#include "game/rules/server/http_server.h"
#include "game/rules/server/server_time.h"

static constexpr const char* kEvent = "event_season_id";
static constexpr const char* kReceived = "daily_received";
static constexpr const char* kNextGift = "time_receive_next";
static constexpr const char* kDaySeen = "day_event_saved";
static constexpr int kDay = 86400;

static cDataSet& saved() {
    return *cDataBase::getTable(db_event_season);
}

static int now() {
    return cGameUtils::getCurTimeServer();
}

// --- What the server says

// It may count as it does everywhere else, from 1970, or as the game does.
static int gameTime(int64_t seconds) {
    return int(seconds >= cUtils::MILLISECONDS_OF_1_1_2010 ? seconds - cUtils::MILLISECONDS_OF_1_1_2010
                                                           : seconds);
}

void cEventSeason::loadFromServer(const ulo::Json& reply) {
    constexpr int kMostHours = 24 * 365;
    std::string text = reply.toString("event_season");
    if (text.empty()) return;
    ulo::Json event;
    event.LoadData(text);
    if (cGameUtils::isForceUpdate(event.toInt("client_version"))) {
        _curState = NEEDS_UPDATE;
    } else {
        _timeStart = gameTime(cGameUtils::readTime(event.at("time_start")));
        auto hours = [&](const char* key) { return std::clamp(event.toInt(key), 0, kMostHours); };
        _hourToStart = hours("hour_to_start");
        _hourToEnd = hours("hour_to_end");
        _hourToClose = hours("hour_to_close");
        if (_curState != CLOSED) _curState = now() < _timeStart ? CLOSED : stateNow();
        std::string id = event.toString("event_id");
        if (_curState != CLOSED && !id.empty() && id != getEventSeasonID()) resetEventSeason(id);
    }
    sendEvent(event_season_loaded);
}

int cEventSeason::stateNow() const {
    if (now() < getTimeStart()) return ANNOUNCED;
    if (now() < getTimeEnd()) return RUNNING;
    return now() < getTimeClose() ? ENDED : CLOSED;
}

// A device's clock that is turned back brings no earlier state back.
int cEventSeason::getCurState() const {
    bool isTimed = _timeStart != 0 && _curState >= ANNOUNCED;
    return isTimed ? std::max(_curState, stateNow()) : _curState;
}

std::string cEventSeason::getEventSeasonID() const {
    return saved().getString(kEvent);
}

void cEventSeason::resetEventSeason(const std::string& id) {
    saved().clear();
    saved().updateString(kEvent, id);
}

// --- Its times

bool cEventSeason::isEventClosed() const {
    return getCurState() == CLOSED || getTimeClose() < now();
}

bool cEventSeason::isExchangeOpen() const {
    int state = getCurState();
    return state == RUNNING || state == ENDED;
}

int cEventSeason::getTimeStartLeft() const {
    return getTimeStart() - now();
}

int cEventSeason::getTimeEndLeft() const {
    return getTimeEnd() - now();
}

int cEventSeason::getTimeCloseLeft() const {
    return getTimeClose() - now();
}

int cEventSeason::getDayEvent() const {
    return std::max(0, -getTimeStartLeft() / kDay);
}

// --- Materials

int cEventSeason::getMaterial(const std::string& id) const {
    return saved().getInt(id);
}

void cEventSeason::addMaterial(const std::string& id, int count) {
    saved().updateIncreaseInt(id, count);
}

// --- Gifts for materials

static std::vector<Ref<cEventSeasonObj>> validGifts() {
    std::vector<Ref<cEventSeasonObj>> gifts;
    const cSheet& sheet = cDataCSV::getSheet(sheet_event_season);
    for (int i = 0; i < sheet.size(); ++i) {
        auto gift = makeRef<cEventSeasonObj>(sheet.getRow(i)->toString("event_id"));
        if (gift->isValid()) gifts.push_back(std::move(gift));
    }
    return gifts;
}

std::vector<Ref<cEventSeasonObj>> cEventSeason::getListEvent() const {
    auto gifts = validGifts();
    std::stable_sort(gifts.begin(), gifts.end(), [](const auto& a, const auto& b) {
        return a->getTimeEventLeft() > b->getTimeEventLeft();
    });
    return gifts;
}

int cEventSeason::getNumNotifyClaim() const {
    auto gifts = validGifts();
    return int(std::count_if(gifts.begin(), gifts.end(), [](auto& gift) { return gift->isCanClaim(); }));
}

int cEventSeason::getGiftDayNewest() const {
    int newest = -1;
    for (const auto& gift : validGifts()) newest = std::max(newest, gift->getDayUnlocked());
    return newest;
}

int cEventSeason::getDayEventSaved() const {
    return saved().getInt(kDaySeen, -1);
}

void cEventSeason::updateDayNewEvent() {
    saved().setInt(kDaySeen, std::max(getDayEventSaved(), getGiftDayNewest()));
    sendEvent(event_season_day);
}

// --- The daily gift

int cEventSeason::getDayReceived() const {
    return saved().getInt(kReceived);
}

static Wait nextGift() {
    return {saved(), kNextGift, kDay, now()};
}

int cEventSeason::getTimeDailyLeft() const {
    return nextGift().left();
}

bool cEventSeason::isDailyGiftLeft() const {
    return isEventInProcess() && getDayReceived() < cDataCSV::getSheet(sheet_daily_gift).size();
}

void cEventSeason::claimDailyGift(bool force) {
    if (!isDailyGiftLeft() || (getTimeDailyLeft() > 0 && !force)) return;
    cUnitContent gift(cDataCSV::getSheet(sheet_daily_gift).getRow(getDayReceived())->toString("gifts"));
    saved().updateIncreaseInt(kReceived, 1, false);
    nextGift().begin();
    cGameUtils::showAddUnitContent(cListUnitContent(gift));
    sendEvent(event_season_day);
}

int cEventSeason::getDailyGiftPrice() {
    return cDataJson::getJson(json_game_init).toInt("next_season_gift_price");
}

// Its time may have come while the player was asked: then it costs nothing.
bool cEventSeason::buyDailyGift() {
    if (!isDailyGiftLeft() || getTimeDailyLeft() == 0) return false;
    if (!cUnitContent("money", "diamond", getDailyGiftPrice()).payOrTell()) return false;
    claimDailyGift(true);
    return true;
}
