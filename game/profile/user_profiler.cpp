#include "game/profile/user_profiler.h"

#include "engine/base/chance.h"
#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/services/settings.h"
#include "game/core/data_base.h"
#include "game/core/utils.h"
#include "game/rules/black_market.h"
#include "game/rules/shop_item.h"
#include "game/services/skip_ads.h"

static constexpr const char* kGold = "gold_init";
static constexpr const char* kDiamond = "diamond_init";
static constexpr const char* kCrystal = "crystal_init";
static constexpr int kPassSeconds = 30 * 86400;

static cDataSet& userSet() {
    return *cDataBase::getTable(db_user);
}

cUserProfiler::cUserProfiler()
    : _isVibrate(userSet().getInt("vibrate_status", 1) != 0),
      _skipAds(std::make_unique<cSkipAds>()),
      _shopItem(std::make_unique<cShopItem>()),
      _blackMarket(std::make_unique<cBlackMarket>()) {}

cUserProfiler::~cUserProfiler() = default;

int cUserProfiler::getCurGold() const {
    return userSet().getInt(kGold);
}

bool cUserProfiler::isGoldAvail(int amount) const {
    return getCurGold() >= amount;
}

void cUserProfiler::reduceGold(int amount) {
    if (!isGoldAvail(amount)) return;
    userSet().updateIncreaseInt(kGold, -amount);
    sendEvent("gold_reduce", -amount);
}

void cUserProfiler::addGold(int amount) {
    userSet().updateIncreaseInt(kGold, amount);
    sendEvent("gold_added", amount);
}

int cUserProfiler::getCurDiamond() const {
    return userSet().getInt(kDiamond);
}

void cUserProfiler::addDiamond(int amount) {
    userSet().updateIncreaseInt(kDiamond, amount);
    sendEvent("diamond_added", amount);
}

int cUserProfiler::getCurCrystal() const {
    return userSet().getInt(kCrystal);
}

bool cUserProfiler::isCrystalAvail(int amount) const {
    return getCurCrystal() >= amount;
}

void cUserProfiler::reduceCrystal(int amount) {
    if (isCrystalAvail(amount)) userSet().updateIncreaseInt(kCrystal, -amount);
}

void cUserProfiler::addCrystal(int amount) {
    userSet().updateIncreaseInt(kCrystal, amount);
}

int cUserProfiler::getNumMisc(const std::string& name) const {
    return cDataBase::getTable(db_misc)->getInt(name);
}

void cUserProfiler::setNumMisc(const std::string& name, int value) {
    cDataBase::getTable(db_misc)->setInt(name, value);
}

static std::string newUserId() {
    uint32_t number;
    Chance::fillFromSystem(&number, sizeof number);
    return format("player_%d%d", number % 100000, cUtils::getCurTime());
}

std::string cUserProfiler::getUserId() {
    if (_userId.empty()) _userId = userSet().getString("user_id");
    if (_userId.empty()) {
        std::string older = Settings::get().text("UserIDLeaderBoard");
        setUserId(older.empty() ? newUserId() : older);
    }
    return _userId;
}

void cUserProfiler::setUserId(const std::string& id) {
    _userId = id;
    userSet().updateString("user_id", id);
}

std::string cUserProfiler::getPlayerName() {
    if (_playerName.empty()) _playerName = userSet().getString("user_name");
    if (_playerName.empty()) setPlayerName(Settings::get().text("UserNameLeaderBoard"));
    return _playerName.empty() ? kDefaultName : _playerName;
}

void cUserProfiler::setPlayerName(const std::string& name) {
    _playerName = name;
    userSet().updateString("user_name", name);
}

void cUserProfiler::setVibreate(bool on) {
    _isVibrate = on;
    userSet().setBool("vibrate_status", on);
}

int cUserProfiler::getTimeEndBattlePass() const {
    return userSet().getInt("end_battle_pass");
}

void cUserProfiler::setTimeEndBattlePass() {
    userSet().setInt("end_battle_pass", cUtils::getCurTime(kPassSeconds));
}
