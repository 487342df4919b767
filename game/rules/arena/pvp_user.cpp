#include "game/rules/arena/pvp_user.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/gifts/gift_track.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/server_time.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/skip_ads.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/countdown.h"

static constexpr const char *kPoints = "rank_score", *kBestPoints = "best_rank_score",
                            *kLeague = "rank_leaguage", *kPower = "power_pvp", *kWins = "win_point",
                            *kRankGift = "rank_claim_%d", *kWinGift = "win_claim_%d",
                            *kWinGiftOfPass = "bp_win_claim_%d", *kPass = "pvp_battle_pass",
                            *kSeason = "cur_season", *kSeasonEnd = "season_end",
                            *kIsEndShown = "is_showed_soon", *kSeasonOver = "season_over",
                            *kSeasonGifts = "season_gifts", *kWinsOfPass = "win_point_bp",
                            *kEndOfPassShown = "showed_pass_end";

static cDataSet& saved() {
    return *cDataBase::getTable(db_pvp);
}

void cPvPUser::loadFromServer(const ulo::Json& login) {
    if (const ulo::Json& arena = login.at("pvp"); arena.exists()) loadPoints(arena);

    ulo::Json season;
    if (std::string text = login.toString("pvp_season"); text.empty() || !season.LoadData(text)) return;
    setSeason(season.toInt("season", 1));
    int64_t end = cGameUtils::readTime(season.at("end_season"));
    constexpr int64_t kYear = 365 * 86400;
    int64_t left = end - player().getTimeServerLogin();
    setSecondLeft(int(std::clamp<int64_t>(left, 0, kYear)));
}

// --- Rank

int cPvPUser::getRankPoint() const {
    return std::max(saved().getInt(kPoints), 0);
}

void cPvPUser::updateRankScore(int points) {
    constexpr int kMost = 1'000'000;  // a server may send anything
    saved().setInt(kPoints, std::clamp(points, 0, kMost));
}

int cPvPUser::getBestRankPoint() const {
    return saved().getInt(kBestPoints);
}

void cPvPUser::updateBestRankPoint(int points) {
    if (points > getBestRankPoint()) saved().setInt(kBestPoints, points);
}

int cPvPUser::getRankLeague() const {
    return saved().getInt(kLeague);
}

void cPvPUser::setRankLeague(int league) {
    saved().setInt(kLeague, league);
}

std::string cPvPUser::getCurLeaguageStr() const {
    int league = getRankLeague();
    std::string title = cText::getText(text_main, format("rank_title_%d", league / 3 + 1));
    return format("%s %d", title, 3 - league % 3);
}

int cPvPUser::getCurPower() const {
    return saved().getInt(kPower);
}

void cPvPUser::setPower(int power) {
    saved().setInt(kPower, power);
}

// One league a battle, however many points it brought.
void cPvPUser::updateScoreEndGame(int delta, bool& canDrop, int& floor) {
    canDrop = true;
    const ulo::Json& leagues = cDataJson::getJson(json_pvp).at("rank_league");
    int league = getRankLeague(), points = getRankPoint();
    auto moveTo = [&](int other) {
        _previousLeague = league;
        setRankLeague(other);
    };
    if (const ulo::Json& rules = leagues.at(league); league >= 0 && rules.exists()) {
        int lowest = rules.toInt("point_demote") + 1;
        if (delta >= 0) {
            bool isLast = league + 1 >= leagues.size();
            if (points + delta >= rules.toInt("point_promote") && !isLast) moveTo(league + 1);
        } else if (points + delta <= lowest) {
            if (rules.toBoolean("can_be_demoted")) {
                moveTo(std::max(league - 1, 0));
            } else {
                delta = lowest - points;
                canDrop = false;
                floor = lowest;
            }
        }
    }
    qmxSDKv2::setUserProperty(kLeague, std::to_string(getRankLeague()));
    updateRankScore(points + delta);
}

// --- Season

int cPvPUser::getCurSeason() const {
    return saved().getInt(kSeason, 1);
}

void cPvPUser::setSeason(int season) {
    if (season == getCurSeason()) return;
    if (getWinPoint() > 0) keepSeasonGifts();  // nobody hears of a season that went by without them
    setWinPoint(0);
    saved().setInt(kWinsOfPass, isBattlePass() ? 0 : -1);
    saved().setInt(kSeason, season);
    saved().setBool(kIsEndShown, false);
    resetWinGift();
}

int cPvPUser::getSeasonLeft() const {
    constexpr int kDay = 86400;
    int left = getSeasonSecondLeft();
    return left == -1 ? -1 : left / kDay + (left % kDay > 0);
}

int cPvPUser::getSeasonSecondLeft() const {
    int end = saved().getInt(kSeasonEnd, -1);
    return end == -1 ? -1 : std::max(0, end - cUtils::getCurTime());
}

void cPvPUser::setSecondLeft(int seconds) {
    saved().setInt(kSeasonEnd, cUtils::getCurTime(std::max(seconds, 0)));
}

std::string cPvPUser::getSeasonEnd() const {
    int days = getSeasonLeft();
    if (days == -1) return "???";
    return days == 0 ? cText::getText(text_main, "txt_ended") : daysText(days);
}

bool cPvPUser::isSeasonEndSoon() const {
    constexpr int kHour = 3600, kDay = 86400;
    int left = getSeasonSecondLeft();
    return cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_pvp) && left >= kHour &&
           left <= kDay && !saved().getBool(kIsEndShown);
}

void cPvPUser::setShowedEndSoon() {
    saved().setBool(kIsEndShown, true);
}

// What could have been claimed stays the player's.
void cPvPUser::keepSeasonGifts() {
    std::string gifts = saved().getString(kSeasonGifts);
    for (const cUnitContent& gift : kWinGifts.getDue(getWinsOfPass())._list)
        gifts += (gifts.empty() ? "" : "|") + gift.getRewardInfo();
    saved().updateString(kSeasonGifts, gifts, false);
    saved().setInt(kSeasonOver, getCurSeason(), false);
}

int cPvPUser::getSeasonOver() const {
    return saved().getInt(kSeasonOver);
}

cListUnitContent cPvPUser::getSeasonGifts() const {
    return cListUnitContent(saved().getString(kSeasonGifts));
}

void cPvPUser::endSeasonOver() {
    cListUnitContent gifts = getSeasonGifts();
    saved().updateString(kSeasonGifts, "", false);
    saved().setInt(kSeasonOver, 0);
    gifts.acquireTogether();  // its window has shown them already
}

// --- Rewards for rank points

static bool isClaimed(const char* key, int gift) {
    return saved().getInt(format(key, gift)) == 1;
}

static void claim(const char* key, int gift) {
    saved().setInt(format(key, gift), 1);
}

bool cPvPUser::isRankGiftClaimed(int gift) const {
    return isClaimed(kRankGift, gift);
}

void cPvPUser::setClaimedRankGift(int gift) {
    claim(kRankGift, gift);
}

int cPvPUser::getNextRankGiftId() const {
    return kRankGifts.getNext();
}

int cPvPUser::getPercentToClaimRankGift(int points) const {
    if (points == -1) points = getRankPoint();
    const cSheet& gifts = cDataCSV::getSheet(sheet_rank_reward);
    int reached = 0;
    for (int i = 0; i < gifts.size(); ++i) {
        int required = gifts.getRow(i)->toInt("point_require", 0);
        if (points >= required)
            reached = required;
        else if (!isRankGiftClaimed(i))
            return (points - reached) * 100 / (required - reached);
    }
    return 100;
}

// --- Rewards for battles won

int cPvPUser::getWinPoint() const {
    return saved().getInt(kWins);
}

void cPvPUser::setWinPoint(int points) {
    saved().setInt(kWins, points);
    if (isBattlePass()) noteWinsOfPass();
}

void cPvPUser::increaseWinPoint() {
    setWinPoint(getWinPoint() + 1);
}

bool cPvPUser::isWinGiftClaimed(int gift) const {
    return isClaimed(kWinGift, gift);
}

void cPvPUser::claimWinGift(int gift) {
    claim(kWinGift, gift);
}

bool cPvPUser::isWinGiftBPClaimed(int gift) const {
    return isClaimed(kWinGiftOfPass, gift);
}

void cPvPUser::claimWinGiftBP(int gift) {
    claim(kWinGiftOfPass, gift);
}

bool cPvPUser::isNotifyWinGift() const {
    return kWinGifts.getNext() != -1;
}

int cPvPUser::getSkipTierPrice() {
    return cDataJson::getJson(json_game_init).toInt("skip_tier_price");
}

bool cPvPUser::skipTier() {
    int next = kWinGifts.getReached();
    if (next >= kWinGifts.size()) return false;
    if (!cUnitContent("money", "diamond", getSkipTierPrice()).payOrTell()) return false;
    setWinPoint(std::max(getWinPoint() + kWinsOfTier, kWinGifts.getRequired(next)));
    return true;
}

void cPvPUser::resetWinGift() {
    for (int i = 0; i < cDataCSV::getSheet(sheet_wining_reward).size(); ++i)
        for (const char* key : {kWinGift, kWinGiftOfPass}) saved().setInt(format(key, i), 0, false);
    saved().save();
}

// --- Battle pass

static int passEnd() {
    return player().getTimeEndBattlePass();
}

// One without an end gets it at the next start.
bool cPvPUser::isBattlePass() const {
    return saved().getInt(kPass) == 1 && (passEnd() == 0 || cGameUtils::getCurTimeServer() < passEnd());
}

bool cPvPUser::isPassOver() const {
    bool isSure = player().getTimeServerLogin() != 0;
    return isSure && saved().getInt(kPass) == 1 && !isBattlePass() &&
           saved().getInt(kEndOfPassShown) != passEnd();
}

void cPvPUser::endPassOver() {
    saved().setInt(kEndOfPassShown, passEnd());
    kLevelGifts.takeThoseOfPass().acquireTogether();
}

int cPvPUser::getPassDaysLeft() const {
    constexpr int kDay = 86400;
    return std::max(0, passEnd() - cGameUtils::getCurTimeServer()) / kDay;
}

cSale cPvPUser::getPassSale() {
    return {cUnitContent("money:iap:battle_pass"), cListUnitContent("misc:battle_pass:1"), "vip"};
}

void cPvPUser::buyBattlePass() {
    saved().setInt(kPass, 1);
    player().setTimeEndBattlePass();
    noteWinsOfPass();
    cSingleton<cUserLevel>::GetInstance()->checkNotify();  // levels have more gifts with it
    sendEvent(event_pass_bought);
    qmxAdReward::_isSkipAds = true;
    qmxAdReward::hideAdBanner();
}

// What they bring stays the player's when the pass ends before the season.
void cPvPUser::noteWinsOfPass() {
    saved().setInt(kWinsOfPass, getWinPoint());
}

// Older games noted none, but took the pass away at the first start after its end.
int cPvPUser::getWinsOfPass() const {
    if (!saved().getString(kWinsOfPass).empty()) return saved().getInt(kWinsOfPass);
    return saved().getInt(kPass) == 1 ? getWinPoint() : -1;
}

void cPvPUser::checkEndBattlePass() {
    player().confirmEndBattlePass();
    bool isOwned = isBattlePass();
    saved().setInt(kWinsOfPass, isOwned ? getWinPoint() : getWinsOfPass());
    if (isOwned)
        qmxAdReward::_isSkipAds = true;
    else
        player().getSkipAds()->setSkipAllAds(false);
    cSingleton<cUserLevel>::GetInstance()->checkNotify();
}
