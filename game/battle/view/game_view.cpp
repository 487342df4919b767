#include "game/battle/view/game_view.h"

#include "game/battle/units/attack_base.h"
#include "game/battle/units/aura_system.h"
#include "game/battle/view/game_stats.h"
#include "game/battle/view/hero_factory.h"
#include "game/battle/view/list_marker_point.h"
#include "game/battle/view/mana_bar.h"
#include "game/battle/view/map_loader.h"
#include "game/battle/view/ui_game.h"
#include "game/core/loading_to_game.h"
#include "game/core/utils.h"
#include "game/data/stage.h"
#include "game/ui/node_action.h"

cGameView::cGameView()
    : _gameStats(std::make_unique<cGameStats>()),
      _auraSystem(std::make_unique<cAuraSystem>()),
      _heroFactory(std::make_unique<cHeroFactory>()) {
    setName(COMPONENT_NAME);
    _gameViewInstance = this;
}

cGameView::~cGameView() {
    if (_gameViewInstance == this) _gameViewInstance = nullptr;
}

void cGameView::onAdd() {
    if (auto* background = owner()->parent()->find("bg"))
        cUtils::expandScaleBG(background, background->size());
}

void cGameView::startCampaign(cStage* stage) {
    _gameStats->setStage(stage);
    _state = PREPARING;
}

void cGameView::show() {
    if (_state == PREPARING) _state = PLAYING;
}

void cGameView::setPause(bool pause) {
    _isPause = pause;
}

void cGameView::endGame(int /*result*/, bool /*givenUp*/) {
    if (isEndGame()) return;
    _state = ENDED;
    sLoadingToGame::toLobby();
}

// --- What kind of battle it is, and how far

cStage* cGameView::getStage() const {
    return _gameStats->getStage();
}

bool cGameView::isPVPMode() const {
    return getStage() && getStage()->getModeGame() == cStage::ARENA;
}

bool cGameView::isEndlessMode() const {
    return _gameStats->isEndlessMode();
}

bool cGameView::isChallengeMode() const {
    return _gameStats->isChallengeMode();
}

// --- Its parts

cTeam& cGameView::getTeam(int team) const {
    return _heroFactory->getTeam(team);
}

cManaBar* cGameView::getManaBar() const {
    return _manaBar;
}

// TODO: these are still empty.
void cGameView::skipWave() {}
void cGameView::onUpdate(float) {}
int cGameView::getEndState() const {
    return {};
}
void cGameView::setSpeedUp(float) {}
void cGameView::addAttack(cAttackBase*) {}
void cGameView::clearAllAttack() {}
void cGameView::addCastles() {}
void cGameView::loadBackground() {}
void cGameView::setDifficulty() {}
void cGameView::countWaves() {}
void cGameView::updateObjects(float) {}
void cGameView::updateAttacks(float) {}
