#include "game/rules/player/user_profiler.h"

#include <algorithm>
#include <array>
#include <limits>

#include "engine/base/chance.h"
#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/services/settings.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/castle/training.h"
#include "game/rules/goods/material.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/server/server_time.h"
#include "game/rules/shop/black_market.h"
#include "game/rules/shop/shop_item.h"
#include "game/rules/shop/skip_ads.h"
#include "game/services/haptics.h"

static constexpr const char* kGold = "gold_init";
static constexpr const char* kDiamond = "diamond_init";
static constexpr const char* kDiamondPeak = "diamond_peak";
static constexpr const char* kCrystal = "crystal_init";
static constexpr const char* kPassAwaitsServer = "end_battle_pass_unsure";

static cDataSet& userSet() {
    return *cDataBase::getTable(db_user);
}

static cDataSet& counters() {
    return *cDataBase::getTable(db_misc);
}

cUserProfiler::cUserProfiler()
    : _isVibrate(userSet().getInt("vibrate_status", 1) != 0),
      _isEffectDamage(userSet().getBool("effect_status", true)),
      _skipAds(std::make_unique<cSkipAds>()),
      _material(std::make_unique<cMaterial>()),
      _training(std::make_unique<cTraining>()),
      _shopItem(std::make_unique<cShopItem>()),
      _blackMarket(std::make_unique<cBlackMarket>()) {
    cHaptics::_isOn = _isVibrate;
}

cUserProfiler::~cUserProfiler() = default;

// --- Wallet

// Nothing can be bought for less than nothing.
static bool isHeld(const char* currency, int64_t amount) {
    return amount >= 0 && userSet().getInt(currency) >= amount;
}

static bool take(const char* currency, int64_t amount) {
    if (!isHeld(currency, amount)) return false;
    userSet().updateIncreaseInt(currency, -amount);
    return true;
}

int cUserProfiler::getCurGold() const {
    return userSet().getInt(kGold);
}

bool cUserProfiler::isGoldAvail(int64_t amount) const {
    return isHeld(kGold, amount);
}

bool cUserProfiler::reduceGold(int64_t amount) {
    if (!take(kGold, amount)) return false;
    sendEvent(event_gold_reduced, -amount);
    return true;
}

void cUserProfiler::addGold(int64_t amount) {
    userSet().updateIncreaseInt(kGold, amount);
    sendEvent(event_gold_added, amount);
}

int cUserProfiler::getCurDiamond() const {
    return userSet().getInt(kDiamond);
}

bool cUserProfiler::isDiamondAvail(int64_t amount) const {
    return isHeld(kDiamond, amount);
}

bool cUserProfiler::reduceDiamond(int64_t amount) {
    if (!take(kDiamond, amount)) return false;
    sendEvent(event_diamond_reduced, -amount);
    return true;
}

void cUserProfiler::addDiamond(int64_t amount) {
    userSet().updateIncreaseInt(kDiamond, amount, false);
    if (userSet().getInt(kDiamondPeak) < getCurDiamond())
        userSet().setInt(kDiamondPeak, getCurDiamond(), false);
    userSet().save();
    sendEvent(event_diamond_added, amount);
}

int cUserProfiler::getCurCrystal() const {
    return userSet().getInt(kCrystal);
}

bool cUserProfiler::isCrystalAvail(int64_t amount) const {
    return isHeld(kCrystal, amount);
}

bool cUserProfiler::reduceCrystal(int64_t amount) {
    return take(kCrystal, amount);
}

void cUserProfiler::addCrystal(int64_t amount) {
    userSet().updateIncreaseInt(kCrystal, amount);
}

// --- VIP, gift points and counters

int cUserProfiler::getCurVipLevel() const {
    return userSet().getInt("VIP_LEVEL");
}

int cUserProfiler::getCurVipPoint() const {
    return userSet().getInt("VIP_POINT");
}

void cUserProfiler::addVipPoint(int amount) {
    constexpr std::array kPointsToNext{100, 570, 3000, 10000};
    int64_t points = int64_t(getCurVipPoint()) + amount;
    size_t level = size_t(std::max(getCurVipLevel(), 0));
    while (level < kPointsToNext.size() && points >= kPointsToNext[level]) points -= kPointsToNext[level++];
    userSet().setInt("VIP_POINT", int(std::min<int64_t>(points, std::numeric_limits<int>::max())), false);
    userSet().setInt("VIP_LEVEL", int(level));
}

int cUserProfiler::getGiftPoint() const {
    return userSet().getInt("GIFT_POINT");
}

void cUserProfiler::addGiftPoint(int amount) {
    userSet().updateIncreaseInt("GIFT_POINT", amount);
}

int cUserProfiler::getNumMisc(const std::string& name) const {
    return name == "slot_on_hand" ? balance().getSlotOnHand() : counters().getInt(name);
}

void cUserProfiler::setNumMisc(const std::string& name, int value) {
    counters().setInt(name, value);
}

void cUserProfiler::addNumMisc(const std::string& name, int64_t amount) {
    counters().updateIncreaseInt(name, amount);
}

// --- Identity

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

std::string cUserProfiler::getUserIdEncode() {
    return cUtils::replaceString(getUserId(), "player_", "");
}

static constexpr const char* kSession = "UserSessionId";

std::string cUserProfiler::getSessionId() {
    if (Settings::get().text(kSession).empty()) beginSession();
    return Settings::get().text(kSession);
}

void cUserProfiler::beginSession() {
    Settings::get().setText(kSession, cUtils::generateUUID());
}

std::string cUserProfiler::getPlayerName() {
    if (_playerName.empty()) _playerName = userSet().getString("user_name");
    if (_playerName.empty()) {
        std::string older = Settings::get().text("UserNameLeaderBoard");
        if (older.empty()) return kDefaultName;
        setPlayerName(older);
    }
    return _playerName;
}

std::string cUserProfiler::shownName(const std::string& name) {
    constexpr size_t kMostLetters = 16;  // as many as may be typed here; a server may send more
    if (name.empty() || name == kDefaultName) return cText::getText(text_main, "txt_nameless");
    std::u32string letters = decodeUtf8(name);
    return letters.size() > kMostLetters ? encodeUtf8(letters.substr(0, kMostLetters)) + "..." : name;
}

void cUserProfiler::setPlayerName(const std::string& name) {
    _playerName = name;
    userSet().updateString("user_name", name);
}

int cUserProfiler::getRenamePrice() {
    return cDataJson::getJson(json_game_init).toInt("rename_price");
}

bool cUserProfiler::buyPlayerName(const std::string& name) {
    if (name == getPlayerName()) return true;
    if (!cUnitContent("money", "diamond", getRenamePrice()).payOrTell()) return false;
    setPlayerName(name);
    return true;
}

// --- Settings and battle pass

void cUserProfiler::setVibreate(bool on) {
    _isVibrate = cHaptics::_isOn = on;
    userSet().setBool("vibrate_status", on);
}

void cUserProfiler::setEffectDamge(bool on) {
    _isEffectDamage = on;
    userSet().setBool("effect_status", on);
}

int cUserProfiler::getTimeEndBattlePass() const {
    return userSet().getInt("end_battle_pass");
}

void cUserProfiler::setTimeEndBattlePass() {
    constexpr int kSeconds = cPvPUser::kPassDays * 86400;
    userSet().setInt("end_battle_pass", cGameUtils::getCurTimeServer() + kSeconds, false);
    userSet().setBool(kPassAwaitsServer, _timeServerLogin == 0);
}

void cUserProfiler::confirmEndBattlePass() {
    if (_timeServerLogin != 0 && userSet().getBool(kPassAwaitsServer)) setTimeEndBattlePass();
}
