#include "game/battle/game_view.h"

#include "game/battle/arena/ai_logic.h"
#include "game/battle/arena/pvp_process.h"
#include "game/battle/attacks/attack_base.h"
#include "game/battle/boosts/game_speed_ui.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/cards/trash_card.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/ai_tracking.h"
#include "game/battle/field/field_touch.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/field/layers.h"
#include "game/battle/field/list_marker_point.h"
#include "game/battle/hud/pvp_time_left.h"
#include "game/battle/hud/ui_game.h"
#include "game/battle/loot/collect_touch.h"
#include "game/battle/loot/gold_bar.h"
#include "game/battle/loot/item_factory.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/skills/aura_system.h"
#include "game/battle/spells/item_effect.h"
#include "game/battle/units/shared_layer.h"
#include "game/battle/waves/map_loader.h"
#include "game/battle/waves/skip_wave.h"
#include "game/core/event_names.h"
#include "game/rules/campaign/running_battle.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/quests/quest_progress.h"
#include "game/services/haptics.h"
#include "game/ui/node_action.h"
#include "game/ui/tip_drag.h"
#include "game/ui/tutorial_gp.h"

cGameView::cGameView()
    : _gameStats(std::make_unique<cGameStats>()),
      _auraSystem(std::make_unique<cAuraSystem>()),
      _listMarkerPoint(std::make_unique<cListMarkerPoint>()),
      _heroFactory(std::make_unique<cHeroFactory>()),
      _mapLoader(std::make_unique<cMapLoader>()),
      _rewardDropList(std::make_unique<cRewardDropList>()),
      _itemFactory(std::make_unique<cItemFactory>()),
      _uiGame(std::make_unique<cUIGame>()),
      _deck(std::make_unique<cCardGenerate>()),
      _boosts(std::make_unique<BattleBoosts>(*this)),
      _fieldTouch(std::make_unique<FieldTouch>()) {
    setName(COMPONENT_NAME);
    _gameViewInstance = this;
}

cGameView::~cGameView() {
    if (_gameViewInstance != this) return;
    _gameViewInstance = nullptr;
    RunningBattle::isInArena = false;
}

void cGameView::onAdd() {
    buildLayers();
    _heroFactory->setLayerGame(_layerGame);
    SharedLayer::addTo(*_layerGame);
    _uiGame->init(_nodeUI);
    Node* gauge = _nodeUI->find("bot_bar/mana_node");
    if (!gauge) _nodeUI->addChild(gauge = make<Node>());  // mana is paid also where nobody sees it
    gauge->addComponent(_manaBar = make<cManaBar>());
    listenToFingers();
    if (Node* limit = _nodeUI->find("node_limit_army")) _armyLimit = limit->obtain<cArmyLimit>();
    if (Node* gold = _nodeUI->find("node_gold")) gold->obtain<cGPGoldBar>();  // the layout hides it
    _boosts->init(*_nodeUI);
    addSkipWave();
    _nodeUI->addChild(_tipDrag = make<cTipDrag>());
}

void cGameView::addSkipWave() {
    Node* button = _nodeUI->find("next_wave");
    if (!button) return;
    _skipWave = button->obtain<cSkipWave>();
    _skipWave->setVisible(false);
    _skipWave->_skipCallback = [this] {
        skipWave();
        cGameUtils::vibrate();
    };
}

// --- One tick

static void updateAll(const Node& layer, float dt) {
    for (const Ref<Node>& object : std::vector(layer.children())) object->update(dt);
}

void cGameView::onUpdate(float dt) {
    _heroFactory->onUpdateCastle(dt);
    if (isEndGame()) return;
    _fieldTouch->onUpdate();
    if (_state == PLAYING) {
        _timePlayed += dt;
        updateTip(dt);
    }
    if (isPause()) return;
    bool isFighting = _state == PLAYING && _isStartGame && _heroFactory->getIsEnable();  // lessons hold it
    if (isFighting) _boosts->onUpdate(dt);
    if (isPause()) return;  // it has an offer

    dt *= _gameSpeed;  // all that the battle counts follows its own clock
    updateAll(*_layerObjects, dt);
    if (_trash) _trash->onUpdate(dt);
    if (_isStartGame) _heroFactory->onUpdate(dt);
    updateHand(dt);
    if (auto* quest = getStage()->getQuestProgress(); quest && _isStartGame) quest->onUpdate(dt);
    if (_isStartGame) _mapLoader->onUpdate(dt);
    if (_state != PLAYING) return;
    _battleClock += dt;
    if (_manaBar) _manaBar->onUpdate(dt);
    if (isPVPMode()) updateArena(dt);
    updateAttacks(dt);
    updateAll(*_layerItemEffect, dt);
    if (_uiGame->_timeLeft && _uiGame->_timeLeft->isVisible()) _uiGame->_timeLeft->onUpdate(dt);
    checkEnd();
}

// The time may have run out.
void cGameView::updateArena(float dt) {
    _pvpProcess->onUpdate(dt);
    _aiLogic->onUpdate(dt);
    _aiTracking->onUpdate(dt);
}

void cGameView::checkEnd() {
    int result = getEndState();
    if (result != NOT_OVER) endGame(result, false);
}

void cGameView::updateAttacks(float dt) {
    for (size_t i = 0; i < _listAttack.size(); ++i) {
        Ref<cAttackBase> attack = _listAttack[i];
        attack->onUpdate(dt);
        if (_gameSpeed > 1) attack->onUpdateSpeed(dt);
    }
    std::erase_if(_listAttack, [](const Ref<cAttackBase>& attack) {
        if (!attack->isDestroy()) return false;
        attack->removeTrail();
        attack->removeFromParent();
        return true;
    });
}

void cGameView::addAttack(cAttackBase* attack) {
    _listAttack.push_back(attack);
    addToGameView(attack, kOverUnits);
}

// What they have begun, such as an animation that hurts at its end, ends with them.
void cGameView::clearAllAttack() {
    for (Ref<cAttackBase>& attack : std::exchange(_listAttack, {})) {
        attack->setVisible(false);
        attack->removeTrail();
        attack->destroy();
        attack->removeFromParent();
    }
    _layerItemEffect->removeAllChildren();
}

void cGameView::setPause(bool pause, Pause holder) {
    bool wasPaused = isPause();
    _pauses[size_t(holder)] = pause;
    if (isPause() == wasPaused) return;
    if (isPause()) letGo();
    _heroFactory->setPause(isPause());
    setPaceOfAttacks();
}

void cGameView::setSpeedUp(float speed) {
    _gameSpeed = speed;
    _heroFactory->setSpeedUp(speed);
    setPaceOfAttacks();
    sendEvent(event_game_speed, int(speed));
}

void cGameView::setPaceOfAttacks() {
    float pace = isPause() ? 0 : _gameSpeed;
    for (auto& attack : _listAttack) attack->setSpeedUpAtk(pace);
    for (Node* spell : _layerItemEffect->children()) static_cast<cItemEffect*>(spell)->setSpeedUp(pace);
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

// --- Its lesson

bool cGameView::isInTutorial() const {
    return _tutorial && !_tutorial->isDone();
}

bool cGameView::isInTutoralState(int task) const {
    return _tutorial && _tutorial->isCurrentTask(task);
}

bool cGameView::checkDoneTask(int task, Object* about) {
    return isInTutorial() && _tutorial->checkDoneTask(task, about);
}

int cGameView::getWaveSeconds() const {
    return _mapLoader->getTimePlayed();
}

bool cGameView::hasConveyor() const {
    return _mapLoader->getMapConfig()._isUsingConveyor == 1;
}

// --- Its parts

cTeam& cGameView::getTeam(int team) const {
    return _heroFactory->getTeam(team);
}

cArmyLimit* cGameView::getArmyLimit() const {
    return _armyLimit;
}

void cGameView::freePlace() const {
    if (_armyLimit) _armyLimit->decreaseArmy();
}

cManaBar* cGameView::getManaBar() const {
    return _manaBar;
}

cSkipWave* cGameView::getSkipWave() const {
    return _skipWave;
}

cGameSpeedUI* cGameView::getGameSpeedUI() const {
    return _boosts->getGameSpeedUI();
}
