#include "game/battle/result/settlement.h"

#include <algorithm>
#include <utility>

#include "engine/base/text.h"
#include "game/battle/game_view.h"
#include "game/battle/result/enemy_reward.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/units/tracking_data.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/spells/user_item.h"
#include "game/services/attribution.h"
#include "game/services/qmx_sdk.h"

static constexpr const char* kGold = "money:gold";

static bool isCampaign(const cGameStats& stats) {
    return stats.getStage()->getModeGame() == cStage::CAMPAIGN;
}

// --- What a first victory opens

static void openSpell(const cStage& stage, std::vector<Settlement::News>& news) {
    auto* spells = cSingleton<cUserItem>::GetInstance();
    std::string spell = spells->isUnlockNewItem(stage.getLevel() + 1, stage.getLocation());
    if (spell.empty()) return;
    if (stage.getLevel() >= 1) cSingleton<cUserNotify>::GetInstance()->setNewBag(true);
    spells->addItemUsing(spell);
    spells->setNewItem(spell, true);
    news.push_back({Settlement::News::SPELL, spell});
}

static void openArmy(const std::string& id, std::vector<Settlement::News>& news) {
    const cArmyData* army = armies().getArmy(id);
    if (!army || army->isUnlocked()) return;
    armies().unlockArmy(id, true);
    cArmyData::_listArmyLevelUp.push_back(id);
    news.push_back({Settlement::News::ARMY, id});
}

static std::vector<Settlement::News> openMore(const cStage& stage) {
    std::vector<Settlement::News> news;
    openSpell(stage, news);
    std::string key = format("stage%d_%d", stage.getLocation(), stage.getLevel() + 1);
    for (const ulo::Json& entry : cDataJson::getJson(json_triggers).at("level_unlock").at(key)) {
        std::string kind(entry.getKeyName());
        if (kind == "army_unlock") openArmy(entry.toString(), news);
        bool isOnField = kind == "slot_on_field";
        if (!isOnField && kind != "slot_on_hand") continue;
        player().setNumMisc(kind, entry.toInt());
        news.push_back({isOnField ? Settlement::News::SLOT_ON_FIELD : Settlement::News::SLOT_ON_HAND, ""});
    }
    return news;
}

// --- Gold

static std::string stageGold(const cGameView& battle) {
    constexpr int kHastySeconds = 60;
    const cGameStats& stats = battle.getGameStats();
    const cSheetData* gifts = cDataCSV::getStageGifts(stats.getStage()->getLevel() + 1);
    if (!isCampaign(stats) || !gifts) return "";
    if (stats.isWon()) return gifts->toString(stats.isReplay() ? "gold_win_repeat" : "gold_win");
    bool isHasty = stats._isQuit && battle.getWaveSeconds() < kHastySeconds;
    return isHasty ? "money:gold:10-20|0^1.27" : gifts->toString("gold_lose");
}

static int premiumGold(int gold, bool isReplay) {
    const ulo::Json& benefit = cDataJson::getJson(json_game_init).at("premium_benefit");
    int percent = benefit.exists() ? benefit.toInt(isReplay ? "win" : "first_win", 10) : 1;
    return int(int64_t(gold) * percent / 100);
}

static void payGold(const cGameView& battle, Settlement& paid) {
    const cGameStats& stats = battle.getGameStats();
    if (std::string text = stageGold(battle); !text.empty()) {
        cUnitContent gold;
        gold.loadWithExpo(text, stats.getStage()->getLevel() + 1);
        gold.acquire();
        paid.gold += gold._amount;
    }
    if (!stats.isWon() || !arena().isBattlePass()) return;
    paid.premiumGold = premiumGold(paid.gold, stats.isReplay());
    if (paid.premiumGold > 0) cUnitContent("money", "gold", paid.premiumGold).acquire();
}

// --- What enemies have dropped: the player has it already, but it counts for the day

static void trackGold(const cGameStats& stats, int gold) {
    if (gold < 1) return;
    auto* tracking = cSingleton<cTrackingData>::GetInstance();
    int level = stats.getStage()->getLevel();
    if (isCampaign(stats))
        tracking->addGoldClassicTracking(level, gold, stats.isWon());
    else
        tracking->addGoldEndless(level, gold);
}

static void countDrops(const cGameView& battle, Settlement& paid) {
    cEnemyReward& rewards = battle.getGameStats().getEnemyReward();
    trackGold(battle.getGameStats(), rewards.getCurRewardNum(kGold));
    paid.drops = rewards.getTrackRewards();
    if (auto gold = paid.drops.extract(kGold)) paid.gold = gold.mapped();
    for (const std::string* gift : {&rewards._giftEndGame, &rewards._giftMidGame})
        if (!gift->empty()) paid.gifts.push_back(*gift);
}

// --- Experience of the armies

// The very first victory brings the first army to a new level.
static int firstVictoryExp(const cGameStats& stats, const std::string& armyId) {
    const cStage& stage = *stats.getStage();
    bool isFirst = isCampaign(stats) && stage.getLocation() == 1 && stage.getLevel() == 0 && stats.isWon();
    if (!isFirst || armyId != "Swordsman") return 0;
    return balance().getArmyUpgrade()->getExpRequire(1);
}

static int percentToNextLevel(const cArmyData& army) {
    int required = army.getRequireExp();
    return required < 1 ? 0 : int(std::min<int64_t>(int64_t(army.getCurExp()) * 100 / required, 100));
}

static std::vector<std::string> unlockedTalents(const cArmyData& army) {
    const cTalentsList& talents = *balance().talentList();
    std::vector<std::string> unlocked;
    for (const std::string& name : army.getTalentNames())
        if (auto talent = talents.getTalents().find(name);
            talent != talents.getTalents().end() && talent->second.getLevel() > 0)
            unlocked.push_back(name);
    return unlocked;
}

static Settlement::Training train(cArmyData& army, int exp) {
    Settlement::Training gain{army.getId(), exp, army.getCurLevel(), 0, percentToNextLevel(army), 0, {}};
    auto known = unlockedTalents(army);
    army.addExp(exp);
    gain.newLevel = army.getCurLevel();
    gain.newPercent = percentToNextLevel(army);
    for (const std::string& talent : unlockedTalents(army))
        if (std::find(known.begin(), known.end(), talent) == known.end()) gain.talents.push_back(talent);
    return gain;
}

static void payExp(const cGameStats& stats, std::vector<Settlement::Training>& training) {
    constexpr const char* kLesson = "ShowTutUpgradeArmy";
    auto pending = std::exchange(armies()._mapExpPending, {});
    if (pending.empty()) return;
    for (const char* armyClass : HERO_CLASSES) {
        cArmyData* army = armies().getArmy(armies().getArmyUsing(armyClass));
        if (!army) continue;
        int exp = std::max(pending[army->getId()], firstVictoryExp(stats, army->getId()));
        if (exp < 1) continue;
        training.push_back(train(*army, exp));
        cDataSet& misc = *cDataBase::getTable(db_misc);
        bool hasRisen = training.back().newLevel > training.back().oldLevel;
        if (hasRisen && misc.getInt(kLesson) == 0) misc.setInt(kLesson, 1);
    }
}

// --- Reports

// Milestones of the first location, as the advertising services know them.
static void reportMilestone(int level) {
    constexpr int kFirstBoss = 4, kBosses = 10;
    constexpr std::pair<int, const char*> kTokens[] = {{0, "w5kb2h"}, {2, "x3vn8u"}, {9, "r7tq4e"}};
    for (auto [milestone, token] : kTokens)
        if (milestone == level) qmxAdjust::trackEvent(token);
    if (level == 0)
        return qmxAppflyer::trackEvent("af_tutorial_completion", "af_content_id", "first_tutorial");
    if (level > kFirstBoss && (level - kFirstBoss) % kBosses == 0)
        qmxAppflyer::trackEvent("af_achievement_unlocked", "kill_boss",
                                format("boss_%d", (level - kFirstBoss) / kBosses));
}

static void reportLevel(int stageNumber) {
    int tens = stageNumber / 10 * 10;
    qmxSDKv2::setUserProperty("level_complete", format("%d-%d", tens, tens + 9));
}

// --- All of it

Settlement settle(cGameView& battle) {
    Settlement paid;
    cGameStats& stats = battle.getGameStats();
    const cStage& stage = *stats.getStage();
    if (battle.isPVPMode()) paid.arena = payArena(battle, stats.getEndGameState());
    if (stats.isWon() && stats.isFrontier()) {
        paid.news = openMore(stage);
        if (stage.getLocation() == 1) reportMilestone(stage.getLevel());
    }
    if (stats.isWon() && isCampaign(stats)) reportLevel(stage.getLevel() + 1);
    stats.checkEndGame();
    paid.giftPoints = stats.getGiftPoints();
    countDrops(battle, paid);
    payGold(battle, paid);
    payExp(stats, paid.training);
    return paid;
}

int diamondsForAd() {
    return cDataJson::getJson(json_game_init).toInt("diamonds_for_ad_after_battle");
}

void payForAd() {
    player().addDiamond(diamondsForAd());
}
