// When a battle is over, and what follows.
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "game/battle/arena/dialog_pvp_end_game.h"
#include "game/battle/arena/pvp_process.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/loot/collect_touch.h"
#include "game/battle/loot/enemy_reward.h"
#include "game/battle/loot/item_factory.h"
#include "game/battle/result/dialog_reward_end_game.h"
#include "game/battle/result/feature_unlock.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/ui_game.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/data_base.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/quests/quest_progress.h"
#include "game/rules/shop/special_offer.h"
#include "game/rules/spells/user_item.h"
#include "game/services/attribution.h"
#include "game/services/tutorial_gp.h"
#include "game/ui/node_action.h"

static bool hasFallen(const cTeam& team) {
    return team.getCastle() && !team.getCastle()->isAvailable();
}

// Who wins while their own castle falls has won.
int cGameView::getEndState() const {
    if (auto* quest = getStage()->getQuestProgress(); quest && quest->isFinish()) return WON;
    bool isWon = isPVPMode() ? hasFallen(getTeam(1))
                             : _heroFactory->getNumArmiesAlive(1) == 0 && _mapLoader->isDoneSpawn();
    if (isWon) return WON;
    return hasFallen(getTeam(0)) ? LOST : NOT_OVER;
}

void cGameView::endGame(int result, bool givenUp) {
    if (isEndGame()) return;
    leaveTutorial();
    letGo();
    _pauses.reset();  // who has won celebrates
    _heroFactory->setPause(false);
    clearAllAttack();
    _boosts->stop();
    if (_hand) _hand->endGame();
    _uiGame->playScaleOut();
    _gameStats->_isQuit = givenUp;
    _itemFactory->acquireAllItems();
    _rewardDropList->collectAll();
    if (result == WON)
        celebrate();
    else
        mourn(result);
    _state = ENDED;
    _gameStats->setEndGameState(result);
    _gameStats->setCurWave(_mapLoader->getCurRound());
    if (isPVPMode()) leaveArena();
    if (result == LOST) countLoss();
    static constexpr const char* kResults[] = {"won", "lost", "out of time"};
    logInfo("stage %d-%d is %s after %d s", getStage()->getLocation(), getStage()->getLevel() + 1,
            kResults[result], int(_timePlayed));
    _layerGame->run(act::sequence({act::delay(1), act::call([this] { afterBattle(); })}));
}

void cGameView::leaveTutorial() {
    if (_tutorial) _tutorial->leave();
    _tutorial.reset();
}

void cGameView::celebrate() {
    cSound::playMusic("sounds/music_win.mp3", false);
    _heroFactory->playCelebrity(0);
    _heroFactory->killAll(1);
    const cStage& stage = *getStage();
    bool isFirst =
        stage.getModeGame() == cStage::CAMPAIGN && stage.getLocation() == 1 && stage.getLevel() == 0;
    if (isFirst && !_isSpeedFound) cDataBase::getTable(db_misc)->setInt("ShowTutUsingGameSpd", 1);
}

void cGameView::mourn(int result) {
    cSound::playSFX("sounds/music_lose.mp3");
    _heroFactory->playIdle(0);
    if (!isPVPMode()) {
        getTeam(0).killAllCastleStand();
    } else if (result == LOST) {
        _heroFactory->killAll(0);
        _heroFactory->playCelebrity(1);
    }
}

void cGameView::leaveArena() {
    cDataBase::getTable(db_pvp)->setBool("is_quit_pvp", false);
    cSingleton<cPvPData>::GetInstance()->reset();
    if (_gameStats->getEndGameState() != TIME_OUT) _pvpProcess->stop();
}

// Offers of help count the losses, but not those who only looked in.
void cGameView::countLoss() const {
    constexpr int kSeriousSeconds = 60;
    if (getStage()->getModeGame() != cStage::CAMPAIGN) return;
    if (_gameStats->_isQuit && _mapLoader->getTimePlayed() < kSeriousSeconds) return;
    auto* offers = cSingleton<cSpecialOffer>::GetInstance();
    offers->setLoseContinue(offers->getLoseContinue() + 1);
}

// --- A second later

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

// What a stage brings when it is won for the first time is announced before the result.
void cGameView::afterBattle() {
    if (_gameStats->getEndGameState() != WON || !_gameStats->isFrontier()) return showDialogEndGame("");
    int location = getStage()->getLocation(), level = getStage()->getLevel();
    std::string item = unlockItem();
    if (location == 1) reportMilestone(level);
    Vec2 middle = _nodeUI->toNode(cUtils::getCenterPos());
    if (item.empty())
        cFeatureUnlock::createFeatures(_nodeUI, format("stage%d_%d", location, level + 1), middle);
    else
        cFeatureUnlock::createNewCardSpell(_nodeUI, item, middle);
}

std::string cGameView::unlockItem() {
    int level = getStage()->getLevel();
    auto* items = cSingleton<cUserItem>::GetInstance();
    std::string item = items->isUnlockNewItem(level + 1, getStage()->getLocation());
    if (item.empty()) return item;
    if (level >= 1) cSingleton<cUserNotify>::GetInstance()->setNewBag(true);
    items->addItemUsing(0, item);
    items->setNewItem(item, true);
    cSingleton<cEnemyReward>::GetInstance()->_newSpellCard = item;
    return item;
}

void cGameView::showDialogEndGame(const std::string& newArmy) {
    _boosts->leave();
    cSingleton<cEnemyReward>::GetInstance()->_newArmy = newArmy;
    _layoutAction->playActionNoLoop("hide", [this] { showResult(); });
}

void cGameView::showResult() {
    _gameStats->checkEndGame();
    if (isPVPMode()) return cDialog::createDialog<cDialogPvPEndGame>()->load(*_gameStats);
    cDialog::createDialog<cDialogRewardEndGame>()->load(_gameStats.get());
}
