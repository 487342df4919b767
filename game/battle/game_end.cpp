// When a battle is over, and what follows.
#include "engine/base/log.h"
#include "game/battle/arena/pvp_process.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/dialog_surrender.h"
#include "game/battle/hud/ui_game.h"
#include "game/battle/loot/collect_touch.h"
#include "game/battle/loot/item_factory.h"
#include "game/battle/loot/kill_reward.h"
#include "game/battle/result/dialog_pvp_end_game.h"
#include "game/battle/result/dialog_reward_end_game.h"
#include "game/battle/result/feature_unlock.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/data_base.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/army/army_data.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/quests/quest_progress.h"
#include "game/rules/shop/special_offer.h"
#include "game/ui/node_action.h"
#include "game/ui/scene.h"
#include "game/ui/tip_drag.h"
#include "game/ui/tutorial_gp.h"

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

void cGameView::loseHero(const cHero& dead) {
    payForKill(dead);
    const cArmyData* army = dead.getArmyData();
    if (army && army->isBossEndGame() && getStage()->getModeGame() == cStage::CAMPAIGN) endGame(WON, false);
}

void cGameView::endGame(int result, bool givenUp) {
    if (isEndGame()) return;
    leaveTutorial();
    letGo();
    if (cHero* marked = _heroFactory->_heroFocus) marked->setFocus(false, true);
    _pauses.reset();  // who has won celebrates
    _heroFactory->setPause(false);
    clearAllAttack();
    if (_hand) _hand->endGame();
    _tipDrag->setVisible(false);
    if (auto* question = cDialog::find<cDialogSurrender>()) question->hide();
    _uiGame->playScaleOut();
    payForFallen(result == WON);
    _itemFactory->acquireAllItems();
    _rewardDropList->collectAll();
    _state = ENDED;
    if (result == WON)
        celebrate();
    else
        mourn(result);
    _gameStats->_isQuit = givenUp;
    _gameStats->setEndGameState(result);
    _gameStats->setCurWave(_mapLoader->getCurRound());
    _boosts->stop();
    if (result == LOST) countLoss();
    _gameStats->_settlement = settle(*this);
    if (isPVPMode()) leaveArena();
    static constexpr const char* kResults[] = {"won", "lost", "out of time"};
    logInfo("stage %d-%d is %s after %d s", getStage()->getLocation(), getStage()->getLevel() + 1,
            kResults[result], int(_timePlayed));
    _layerGame->run(act::sequence({act::delay(1), act::call([this] { showNews(); })}));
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
    for (int team : {0, 1}) _heroFactory->playIdle(team);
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
    _pvpProcess->stop();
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

// What the stage has opened is announced before the result, which has the tune.
void cGameView::showNews() {
    const auto& news = _gameStats->_settlement.news;
    if (news.empty()) return showDialogEndGame();
    cSound::playMusic("musics/bgm_lobby.mp3");
    cFeatureUnlock::announce(news, _nodeUI, _nodeUI->toNode(cUtils::getCenterPos()));
}

void cGameView::showDialogEndGame() {
    bool isWon = _gameStats->getEndGameState() == WON;
    cSound::playMusic(isWon ? "sounds/zeb_sfx_ingame_victory.mp3" : "sounds/zeb_sfx_ingame_defeat.mp3",
                      false);
    _boosts->hide();
    _layoutAction->playActionNoLoop("hide", [this] { showResult(); });
}

void cGameView::showResult() {
    sScene::warnUnlessSaved();
    if (isPVPMode()) return cDialog::createDialog<cDialogPvPEndGame>()->load(*_gameStats);
    cDialog::createDialog<cDialogRewardEndGame>()->load(_gameStats.get());
}
