// When a battle is over, and what follows.
#include "engine/base/log.h"
#include "game/battle/view/castle.h"
#include "game/battle/view/game_stats.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/hero_factory.h"
#include "game/battle/view/map_loader.h"
#include "game/battle/view/ui_game.h"
#include "game/core/data_base.h"
#include "game/core/loading_to_game.h"
#include "game/core/sound.h"
#include "game/data/stage.h"
#include "game/profile/user_item.h"
#include "game/profile/user_notify.h"
#include "game/rules/pvp_data.h"
#include "game/ui/node_action.h"

static bool hasFallen(const cTeam& team) {
    return team.getCastle() && !team.getCastle()->isAvailable();
}

// Who wins while their own castle falls has won.
int cGameView::getEndState() const {
    bool isWon = isPVPMode() ? hasFallen(getTeam(1))
                             : _heroFactory->getNumArmiesAlive(1) == 0 && _mapLoader->isDoneSpawn();
    if (isWon) return WON;
    return hasFallen(getTeam(0)) ? LOST : NOT_OVER;
}

void cGameView::endGame(int result, bool givenUp) {
    if (isEndGame()) return;
    clearAllAttack();
    _uiGame->playScaleOut();
    _gameStats->_isQuit = givenUp;
    if (result == WON)
        celebrate();
    else
        mourn(result);
    _state = ENDED;
    _gameStats->setEndGameState(result);
    _gameStats->setCurWave(_mapLoader->getCurRound());
    _uiGame->showResult(result);
    if (isPVPMode()) {
        cDataBase::getTable(db_pvp)->setBool("is_quit_pvp", false);
        cSingleton<cPvPData>::GetInstance()->reset();
    }
    static constexpr const char* kResults[] = {"won", "lost", "out of time"};
    logInfo("stage %d-%d is %s after %d s", getStage()->getLocation(), getStage()->getLevel() + 1,
            kResults[result], int(_timePlayed));
    _layerGame->run(act::sequence({act::delay(1), act::call([this] { afterBattle(); })}));
}

void cGameView::celebrate() {
    cSound::playMusic("sounds/music_win.mp3", false);
    _heroFactory->playCelebrity(0);
    _heroFactory->killAll(1);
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

// --- A second later

void cGameView::afterBattle() {
    if (_gameStats->getEndGameState() == WON && _gameStats->isFrontier()) unlockItem();
    showDialogEndGame();
}

// Some stages bring a battle item when they are won for the first time.
void cGameView::unlockItem() {
    int level = getStage()->getLevel();
    auto* items = cSingleton<cUserItem>::GetInstance();
    std::string item = items->isUnlockNewItem(level + 1, getStage()->getLocation());
    if (item.empty()) return;
    if (level >= 1) cSingleton<cUserNotify>::GetInstance()->setNewBag(true);
    items->addItemUsing(0, item);
    items->setNewItem(item, true);
}

void cGameView::showDialogEndGame() {
    constexpr float kResultShown = 2;
    auto leave = [this] {
        _gameStats->checkEndGame();
        sLoadingToGame::toLobby();
    };
    auto hide = [this, leave] { _layoutAction->playActionNoLoop("hide", leave); };
    _layerGame->run(act::sequence({act::delay(kResultShown), act::call(hide)}));
}
