#include "game/battle/loot/kill_reward.h"

#include <cmath>
#include <numbers>

#include "engine/base/text.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/loot/reward_drop.h"
#include "game/battle/result/enemy_reward.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/enemy_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/army_data.h"
#include "game/rules/boosts/power_up.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/season/event_season.h"

static cEnemyReward& tracker() {
    return battle().getGameStats().getEnemyReward();
}

static int boostedGold(int gold) {
    return int(cPowerUp::times(battle().getPowerUp().gold, float(gold)));
}

static cRewardDrop* drop(const std::string& reward, Vec2 at) {
    auto* lying = cRewardDrop::createReward(cUnitContent(reward));
    battle().addRewardDrop(lying->owner(), at);
    return lying;
}

static void dropCounted(const std::string& content, int amount, Vec2 at) {
    tracker().addTrackReward(content, amount);
    drop(format("%s:%d", content, amount), at);
}

// --- The gold zombie

std::string goldEnemy() {
    return cDataJson::getJson(json_game_init).at("gold_endless").toString("enemy");
}

static bool dropEventMaterial(Vec2 at) {
    int roll = Random::next() % 100;
    if (roll < 64) return false;
    if (roll < 89)
        dropCounted("event_material:item_1", Random::next() % 3 + 1, at);
    else if (roll < 96)
        dropCounted("event_material:item_2", Random::next() % 2 + 1, at);
    else
        dropCounted("event_material:item_3", 1, at);
    return true;
}

static void dropCoins(Vec2 at) {
    constexpr int kCoins = 5;
    constexpr float kAround = 30;
    const ulo::Json& rules = cDataJson::getJson(json_game_init);
    int gold = boostedGold(rules.at("gold_endless").toInt("gold_reward"));
    if (arena().isBattlePass()) gold += gold * rules.at("premium_benefit").toInt("zombie_gold", 10) / 100;
    int least = gold / 10, most = gold / 5;
    for (int coin = 1; coin <= kCoins; ++coin) {
        int amount = coin < kCoins ? Random::between(least, most) : gold;
        gold -= amount;
        float angle = Dice::unit() * 2 * std::numbers::pi_v<float>;
        dropCounted("money:gold", amount, at + Vec2{std::cos(angle), std::sin(angle)} * kAround);
    }
}

// --- All enemies

// Each gift is found once in a battle, by who comes late or is the boss.
static bool dropGift(const cHero& dead) {
    if (battle().getStage()->getModeGame() != cStage::CAMPAIGN) return false;
    bool isBoss = dead.getArmyData()->isBossEndGame();
    auto* waves = battle().getMapLoader().getEnemySpawn();
    int progress = isBoss ? 100 : waves ? waves->getPercentProcess() : 0;
    std::string* gift = nullptr;
    bool isOfEnd = progress >= 81 && tracker()._giftEndGame.empty();
    if (isOfEnd)
        *(gift = &tracker()._giftEndGame) = battle().getWeaponGiftEndGame();
    else if (progress >= 56 && tracker()._giftMidGame.empty())
        *(gift = &tracker()._giftMidGame) = battle().getGiftMidGame();
    if (!gift || !cUnitContent(*gift).getIsValid()) return false;
    auto* lying = drop(*gift, dead.position());
    if (isOfEnd) lying->_callBackGranted = [] { battle().markWeaponGift(); };
    if (isBoss) lying->collect();
    return true;
}

static void dropReward(const cHero& dead, bool isEvent) {
    std::string content;
    int amount = 0;
    tracker().checkReward(dead.getArmyData()->getGroupReward(), content, amount,
                          isEvent && !battle().isEndlessMode());
    if (amount < 1) return;
    if (content.starts_with("event_material:")) amount += amount * battle().getStage()->getLevel() / 100;
    if (content == "money:gold") amount = boostedGold(amount);
    dropCounted(content, amount, dead.position());
}

void payForKill(const cHero& dead) {
    if (battle().isEndGame()) return;  // payForFallen() has done it
    bool isEvent = cSingleton<cEventSeason>::GetInstance()->isEventInProcess();
    if (dead.getHeroID() == goldEnemy() && !(isEvent && dropEventMaterial(dead.position())))
        dropCoins(dead.position());
    if (dead.getTeam() != 1 || !dead.getInfo().isEnemy) return;
    if (!dropGift(dead)) dropReward(dead, isEvent);
}

void payForFallen(bool isWon) {
    battle().getTeam(1).forEachHero([isWon](const cHero& enemy) {
        bool isDying = !enemy.isAvailable() && enemy.getHealth() <= 0;
        if (!enemy.isDestroy() && (isWon || isDying)) payForKill(enemy);
    });
}
