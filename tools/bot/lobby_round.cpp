#include "tools/bot/lobby_round.h"

#include <algorithm>
#include <vector>

#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "game/core/data_json.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/boosts/item_boost.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/campaign/wave_gold_endless.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/gifts/gift_track.h"
#include "game/rules/gifts/wheel_data.h"
#include "game/rules/goods/chest.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/achievement.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/raid/raid_system.h"
#include "game/rules/season/event_season.h"
#include "game/rules/season/event_season_obj.h"
#include "game/rules/shop/black_market.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/shop_item.h"
#include "game/rules/spells/item_ig.h"
#include "game/rules/spells/user_item.h"
#include "game/screens/gifts/dialog_daily_bonus.h"
#include "game/screens/gifts/progress_gift.h"
#include "game/screens/lobby/lobby.h"
#include "game/services/remote_switches.h"
#include "tools/bot/army_care.h"

static bool isOpen(int feature) {
    return cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature);
}

// --- All that asks for neither money nor an ad

static void claimQuests() {
    auto& quests = *cSingleton<cQuestDailySystem>::GetInstance();
    for (const cQuestDaily& quest : std::vector(quests.getListQuest()))
        if (quest.isCanAcquire()) quests.claimQuest(quest._key);
    for (int slot = 0; slot < cQuestDailySystem::kGifts; ++slot) quests.claimGiftSlot(slot);
    auto& achievements = *cSingleton<cAchievementSystem>::GetInstance();
    achievements.checkAchievement();
    for (const cAchievement& one : std::vector(achievements.getListAchievement())) one.claim();
}

void claimTrack(const GiftTrack& track) {
    for (int step = 0; step < track.size(); ++step)
        if (track.getState(step, false) == GiftTrack::READY) track.claim(step, false);
}

static void claimGifts() {
    for (int waiting = player().getGiftPoint() / cGameUtils::getPointRequireGift(); waiting > 0; --waiting)
        sLobby::getInstance()->getProgressGift()->claimGift();
    claimTrack(kLevelGifts);
    if (cDialogDailyBonus::isWanted()) cDialog::createDialog<cDialogDailyBonus>()->claimGift();
    auto& wheel = *cSingleton<cWheelData>::GetInstance();
    if (isOpen(feature_wheel) && wheel.getTimeLeftFree() == 0) wheel.spin(0);
}

static void enjoySeasons() {
    auto& feast = *cSingleton<cEventSeason>::GetInstance();
    feast.claimDailyGift(false);
    if (feast.isExchangeOpen())
        for (auto& gift : feast.getListEvent())
            while (gift->isValid() && gift->isCanClaim() && gift->claimEvent()) {
            }
    if (arena().getSeasonOver()) arena().endSeasonOver();
}

static void catchZombies() {
    auto& zombies = *cSingleton<cWaveGoldEndless>::GetInstance();
    zombies.checkZombies();
    zombies.takeGold(1);
}

// --- Expeditions

// The weakest cats that will do; none when there aren't enough.
static std::vector<std::string> teamFor(const cRaid& mission) {
    auto cats = armies().getListArmyUnlocked();
    std::ranges::stable_sort(cats, {}, &cArmyData::getCurLevel);
    std::vector<std::string> team;
    for (int slot = 0; slot < mission._slotCount; ++slot) {
        auto cat = std::ranges::find_if(cats, [&](const cArmyData* army) {
            const std::string& wanted = mission._slotClass[size_t(slot)];
            return army->getCurLevel() >= mission._slotLevel[size_t(slot)] &&
                   (wanted == "-1" || wanted == army->getClassType()) &&
                   !cSingleton<cRaidSystem>::GetInstance()->isArmyInRaid(army->getId());
        });
        if (cat == cats.end()) return {};
        team.push_back((*cat)->getId());
        cats.erase(cat);
    }
    return team;
}

static void sendExpeditions() {
    auto& board = *cSingleton<cRaidSystem>::GetInstance();
    board.loadRaid();
    for (const cQuestRaid& quest : std::vector(board.getListQuest())) {
        if (quest._raid.isCanClaim()) board.finishQuest(quest);
        if (quest._raid.isRuning() || quest.getState() != cQuestRaid::OPEN) continue;
        if (auto team = teamFor(quest._raid); !team.empty()) board.startQuest(quest, team);
    }
}

// --- What is bought

static void buyDeals(int reserve) {
    for (int slot = 0; slot < cShopItem::SLOTS; ++slot) {
        if (cShopItem::isBoughtItem(slot) || cShopItem::getIdShopItem(slot) < 0) continue;
        cSale sale = cShopItem::getSale(slot);
        if (sale.ad.empty() && sale.price.getId() == "gold" &&
            player().isGoldAvail(sale.price._amount + reserve))
            sale.close();
    }
}

// The salesman takes crystals.
static void buyAtMarket() {
    auto& market = *player().getBlackMarket();
    market.checkLoad();
    for (int slot = 0; slot < 4; ++slot) {
        auto offer = cUtils::split(
            cDataJson::getJson(json_black_market).at(market.getGiftIdx()).at(slot).toString(), "|");
        cSale sale{cUnitContent(offer[1]), cListUnitContent(offer[0]),
                   format("black_market:%d:%d", market.getGiftIdx(), slot)};
        if (!market.isBought(slot) && sale.price.getId() == "crystal" && sale.price.isCanBuy(1)) sale.close();
    }
}

// Diamonds are for cats, and for what evolves them once there are none to wait for.
static void buyChests() {
    constexpr int kRoyal = 1;
    for (auto& [id, cat] : armies()._mapArmy)
        if (!cat->isUnlocked() && cat->getPrice().getId() == "diamond") return;
    if (cSale sale = cChestArmy(kRoyal).getSale(); sale.price.isCanBuy(1)) sale.close();
}

static void packItems() {
    auto& bag = *cSingleton<cUserItem>::GetInstance();
    for (const std::string& id : bag.getListUnlocked()) {
        if (id.empty() || (!bag.isItemUsing(id) && bag.isFullSlot())) continue;
        if (!bag.isItemUsing(id)) bag.setItemUsing(id, true);
        if (bag.getItemNum(id) == 0 && cItemIG(id).getBuyPrice().buyCost(1)) bag.addItem(id, 1);
    }
}

static void buyHelp(int losses) {
    constexpr int kPatience = 2;
    if (losses >= 1 && isOpen(feature_item_ig)) packItems();
    if (losses < kPatience || !isOpen(feature_boost)) return;
    for (const char* id : {"boost_atk", "boost_hp"})
        if (cItemBoost boost(id); boost.getPrice().isCanBuy(1)) boost.buy(true);
}

static void manTheWalls() {  // only spirits may stand there
    auto& castle = *cSingleton<cCastleObj>::GetInstance();
    int slot = 0;
    for (const std::string& id : armies()._listSpirit)
        if (slot < castle.getSlotUnlock() && armies().getArmy(id)->isUnlocked()) castle.setArmy(slot++, id);
}

// --- The round

void goRoundLobby(int losses) {
    constexpr int kSavings = 2000;  // of gold
    claimQuests();
    claimGifts();
    enjoySeasons();
    if (isOpen(feature_endless_mode)) catchZombies();
    if (isOpen(feature_raid)) sendExpeditions();
    int nextCat = buyCats();
    int reserve = losses
                      ? kSavings
                      : std::max({kSavings, nextCat, goldToEvolve()});  // who is stuck spends what was put by
    if (isOpen(feature_shop)) buyDeals(reserve), buyChests();
    if (isOpen(feature_black_market)) buyAtMarket();
    improveArmy(reserve);
    if (isOpen(feature_castle)) manTheWalls();
    buyHelp(losses);
}

void beginSession(int hours) {
    Clock::setUnixTime(Clock::preciseUnixTime() + hours * 3600);
    cShopItem::checkFreeShop();
    auto& quests = *cSingleton<cQuestDailySystem>::GetInstance();
    quests.checkToRefeshQuest();
    quests.addProgress("login_to_game", "", 1);
    cDialogDailyBonus::_isAutoShow = true;
}
