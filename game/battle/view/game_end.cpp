// When a battle is over, and what follows.
#include "game/battle/view/castle.h"
#include "game/battle/view/game_stats.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/hero_factory.h"
#include "game/battle/view/map_loader.h"
#include "game/core/loading_to_game.h"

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

void cGameView::endGame(int /*result*/, bool /*givenUp*/) {
    if (isEndGame()) return;
    _state = ENDED;
    sLoadingToGame::toLobby();
}
