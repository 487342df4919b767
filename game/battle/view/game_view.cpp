#include "game/battle/view/game_view.h"

#include "game/core/loading_to_game.h"
#include "game/core/utils.h"
#include "game/data/stage.h"
#include "game/ui/node_action.h"

cGameView::cGameView() {
    setName(COMPONENT_NAME);
    _gameViewInstance = this;
}

cGameView::~cGameView() {
    if (_gameViewInstance == this) _gameViewInstance = nullptr;
}

void cGameView::onAdd() {
    if (auto* background = owner()->parent()->find("bg")) cUtils::expandScaleBG(background, background->size());
}

void cGameView::startCampaign(cStage* stage) {
    _stage = stage;
    _state = PREPARING;
}

void cGameView::show() {
    if (_state == PREPARING) _state = PLAYING;
}

void cGameView::endGame(int /*result*/, bool /*givenUp*/) {
    if (isEndGame()) return;
    _state = ENDED;
    sLoadingToGame::toLobby();
}

cStage* cGameView::getStage() const {
    return _stage;
}

bool cGameView::isPVPMode() const {
    return _stage && _stage->getModeGame() == cStage::ARENA;
}
