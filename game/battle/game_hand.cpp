// What the player does in a battle: fingers, and cards that come onto the field.
#include "engine/scene/action.h"
#include "engine/scene/input.h"
#include "game/battle/arena/ai_logic.h"
#include "game/battle/cards/army_next.h"
#include "game/battle/cards/buy_more_card.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/cards/roller_conveyor.h"
#include "game/battle/cards/trash_card.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/ai_tracking.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/field_touch.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/ui_game.h"
#include "game/battle/loot/collect_touch.h"
#include "game/battle/loot/item_factory.h"
#include "game/battle/spells/gp_item_list.h"
#include "game/battle/spells/item_effect.h"
#include "game/battle/tutorial_task.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/data_json.h"
#include "game/core/expo_value.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/campaign/endless_save.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/spells/user_item.h"
#include "game/services/remote_switches.h"
#include "game/ui/tip_drag.h"

// --- The battle items that the player has brought

static void addSpellBar(Node* place) {
    if (!place || !cSingleton<cUserItem>::GetInstance()->isItemReady()) return;
    place->setVisible(true);
    place->obtain<cGPItemList>();
}

// --- The hand

void cGameView::dealHand() {
    if (!isPVPMode()) addSpellBar(_nodeUI->find("spell_bar"));
    Node *list = _nodeUI->find("army_list"), *trash = _nodeUI->find("trash_card");
    Node *nextPlace = _nodeUI->find("bot_bar/army_next"), *reserve = _nodeUI->find("bot_bar/army_max");
    Node* buyPlace = _nodeUI->find("bot_bar/army_buy");
    if (!list || !nextPlace || !reserve || !buyPlace) return;
    getDeck().loadArmyBasic();
    auto* next = nextPlace->obtain<cArmyNext>();
    next->setArmyMax(reserve);
    if (trash) _trash = trash->obtain<cTrashCard>();
    _hand = make<cHeroBarList>(next, buyPlace->obtain<cBuyMoreCard>(), _trash);
    list->addComponent(_hand);
    _cards = _hand.get();

    const cMapConfig& config = _mapLoader->getMapConfig();
    if (config._armySize >= 0) _hand->setNumArmy(config._armySize);
    if (isEndlessMode()) cSingleton<cEndlessSave>::GetInstance()->loadFormation();
    if (isPVPMode() || arena().isBattlePass()) _hand->setUnlimitedCard();
    if (getStage()->getQuestProgress()) _hand->setRefillEnabled(false);
    if (!config._buyCardMana) _hand->setVisible(false);
    constexpr int kFirstLessons = 5;
    bool isLesson = getStage()->getLocation() == 1 && getStage()->getLevel() < kFirstLessons;
    if (isLesson && getStage()->getModeGame() == cStage::CAMPAIGN) _hand->addTipMerge();
}

void cGameView::addConveyor() {
    Node* place = _nodeUI->find("roller_conveyor");
    _conveyor = place ? _mapLoader->createRollerConveyor() : nullptr;
    if (!_conveyor) return;
    place->addComponent(_conveyor);
    _cards = _conveyor.get();
    place->setVisible(true);
    _conveyor->load(*_mapLoader->getMapConfig()._rollerConveyor);
    if (_hand) _hand->setVisible(false);
    if (_trash) _trash->owner()->setVisible(false);
}

cHeroBarList* cGameView::getHeroBarList() const {
    return _hand;
}

void cGameView::updateHand(float dt) {
    if (!_hand) return;
    if (_isStartGame) _hand->updateArmyNext(dt);
    _hand->onUpdate(dt);
    if (_isStartGame && _conveyor) _conveyor->onUpdate(dt);
    if (auto* items = cGPItemList::of(_nodeUI); items && _isStartGame) items->onUpdate(dt);
}

// --- Who doesn't begin is shown how: a hand drags the first card onto the field

void cGameView::updateTip(float dt) {
    constexpr float kPatience = 7;
    constexpr Vec2 kOnField{300, 145};
    if (_isStartGame || isInTutorial() || !_hand || _conveyor || _tipDrag->isVisible()) return;
    _timeIdle += dt;
    if (_timeIdle <= kPatience) return;
    Vec2 to = convertToWorldSpace(kOnField + cUtils::getPosMore());
    _tipDrag->playDrag(_tipDrag->toNode(_hand->getCardOnHand(0)->getPosSlot()), _tipDrag->toNode(to));
}

void cGameView::resetTipTime() {
    if (!_isStartGame && !_tipDrag->isVisible()) _timeIdle = 0;
}

// --- Fingers: the battle items and the hand are asked first, then the field. One finger plays at a time, but
// a thumb that only lies there keeps nobody from it, and a card counts wherever its finger drops it.

void cGameView::listenToFingers() {
    _fieldTouch->start();
    auto* listener = make<TouchListener>();
    listener->everyFinger = true;
    listener->began = [this](const Touch& touch) {
        if (isPause()) return false;
        bool isTaken = _rewardDropList->isTouchBegan(touch.now) || isEndGame();
        _nextFinger = isTaken ? kNobody : touch.id;
        _fingers.insert(touch.id);
        takeTurn(touch);
        return true;  // it may find rewards on its way
    };
    listener->moved = [this](const Touch& touch) {
        constexpr float kRoll = 25;  // of a thumb that lies on something
        _rewardDropList->isTouchBegan(touch.now);
        _itemFactory->onTouchBegin(touch.now);
        if (!takeTurn(touch)) return;
        _at = touch.now;
        auto* items = cGPItemList::of(_nodeUI);
        bool isHolding = (items && items->onTouchMove(touch.now)) ||
                         (_cards && _cards->onTouchMove(touch.now)) ||
                         _fieldTouch->onTouchMove(convertToGameSpace(touch.now));
        _isDragging = isHolding && touch.now.distanceTo(_touched) > kRoll;
    };
    listener->ended = [this](const Touch& touch) {
        if (takeTurn(touch))
            endTouch(touch.now);
        else if (_fingers.contains(touch.id))
            dropCard(touch);
    };
    listener->cancelled = [this](const Touch& touch) {
        if (touch.id == _finger) letGo();  // the player hasn't chosen a place
    };
    owner()->addTouchListener(listener);
}

// Who comes next takes over as soon as he does something, unless the other one is dragging.
bool cGameView::takeTurn(const Touch& touch) {
    bool isActing = !touch.isTap() || touch.phase == TouchPhase::Ended;
    if (touch.id == _nextFinger && (_finger == kNobody || (isActing && !_isDragging))) {
        // The other one has only tapped. A card goes back, as a tap casts the spells of the conveyor.
        if (_cards && _cards->onTouchMove(_touched))
            _cards->letGo();
        else
            endTouch(_touched);
        beginTouch(touch.start);
    }
    return touch.id == _finger;
}

void cGameView::beginTouch(Vec2 point) {
    _finger = std::exchange(_nextFinger, kNobody);
    _touched = _at = point;
    _isDragging = false;
    auto* items = cGPItemList::of(_nodeUI);
    if (items && items->onTouchBegin(point)) return;
    Vec2 at = convertToGameSpace(point);
    bool isCardTaken = _cards && _cards->onTouchBegin(point);
    // Who turns to the cards has thought better of the item, also where one can't be paid yet.
    if (items && (isCardTaken || at.y < 0)) items->deselectCurItem();
    if (isCardTaken || (items && items->isInSelectItem())) return;
    _fieldTouch->onTouchBegin(at);
    _itemFactory->onTouchBegin(point);
}

void cGameView::endTouch(Vec2 point) {
    if (std::exchange(_finger, kNobody) == kNobody) return;
    if (auto* items = cGPItemList::of(_nodeUI); items && items->onTouchEnded(point)) return;
    if (!_cards || !_cards->onTouchEnded(point)) _fieldTouch->onTouchEnded(convertToGameSpace(point));
}

// By a finger that isn't in turn; the one that plays goes on with its own. Only the hand's cards wait for it:
// those of the conveyor roll on.
void cGameView::dropCard(const Touch& touch) {
    if (!_hand) return;
    bool isOtherHeld = _hand->onTouchMove(_at);
    if (!_hand->onTouchBegin(touch.start)) return;
    _hand->onTouchMove(touch.now);
    _hand->onTouchEnded(touch.now);
    if (isOtherHeld && _hand->onTouchBegin(_touched)) _hand->onTouchMove(_at);
}

void cGameView::letGo() {
    _finger = _nextFinger = kNobody;
    _fingers.clear();
    if (auto* items = cGPItemList::of(_nodeUI)) items->letGo();
    if (_cards) _cards->letGo();
    _fieldTouch->letGo();
    stopSlowDown();
}

// --- While the player decides, the battle takes its time

static constexpr int kSlowTag = 1253;

void cGameView::slowDown() {
    constexpr float kSlow = 0.25f, kSeconds = 2;
    if (!cGameUtils::isUsingSlowMotion() || isPVPMode()) return;
    stopSlowDown();
    _speedBeforeSlow = _gameSpeed;
    setSpeedUp(kSlow);
    _layerGame->run(act::sequence({act::delay(kSeconds), act::call([this] { stopSlowDown(); })}), kSlowTag);
}

void cGameView::stopSlowDown() {
    if (_gameSpeed >= 1) return;
    _layerGame->stopActions(kSlowTag);
    setSpeedUp(_speedBeforeSlow);
}

// --- Cards on the field

cHero* cGameView::dropArmy(const cCardLevel& card, Vec2 point, int team) {
    cHeroInfo info(card.id, team, card.heroStar);
    info.variant = card.heroVariant;
    cHero* unit = _heroFactory->addHeroTeam(info);
    if (!unit) return nullptr;
    unit->setPosHero(point);
    unit->addChild(createEffect({}, "nodes/effect_appear.csb", 0.5f));
    if (_aiTracking && team == 0) _aiTracking->trackArmy(card.id, card.heroStar, point);
    if (isPVPMode()) unit->setFullCountDownSkill();
    return unit;
}

// Flies to the player's gauge as orbs.
void cGameView::addManaOf(const std::string& formula, int level, Vec2 point, int team) {
    constexpr int kManaOfAnOrb = 5;
    int mana = int(cExpoValue(formula).getValue(level));
    if (team == 1) return _aiLogic ? _aiLogic->addMana(mana) : void();
    _uiGame->runEffectBonusMana((mana + kManaOfAnOrb - 1) / kManaOfAnOrb, convertToWorldSpace(point),
                                [this, mana] { _manaBar->addBonusMana(mana); });
}

void cGameView::dropSpell(const std::string& itemId, int level, Vec2 point, int team) {
    const ulo::Json& attr = cDataJson::getJson(json_items).at(itemId).at("attr");
    if (!attr.exists()) return;
    if (std::string mana = attr.toString("mana"); !mana.empty()) {
        addManaOf(mana, level, point, team);
    } else if (Ref<cItemEffect> spell = cItemEffect::create(itemId, attr, level, team)) {
        _layerItemEffect->addChild(spell);
        spell->startPos(team == 1 ? spell->chooseTarget() : point);
    }
    if (team == 1) return;
    if (_aiTracking) _aiTracking->trackSpell(itemId, level);
    checkDoneTask(TASK_SPELL_CAST);
}
