#include "game/battle/cards/hero_bar_list.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/army_next.h"
#include "game/battle/cards/buy_more_card.h"
#include "game/battle/cards/drag_card.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/cards/tip_merge_card.h"
#include "game/battle/cards/trash_card.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"
#include "game/core/phrases.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/ui/needed_part.h"

cHeroBarList::cHeroBarList(cArmyNext* next, cBuyMoreCard* buyMore, cTrashCard* trash)
    : _next(next), _buyMore(buyMore), _trash(trash) {
    setName(COMPONENT_NAME);
    _buyMore->setSlotAds();
    _buyMore->_callBackBuy = [this](int count) { addMoreCard(count); };
}

cHeroBarList::~cHeroBarList() = default;

// --- The first hand

void cHeroBarList::onAdd() {
    bool hasPass = arena().isBattlePass();
    _slotCount = std::min(player().getNumMisc("slot_on_hand") + hasPass, kSlots);
    _dragCard = makeRef<cDragCard>();
    for (int i = 0; i < kSlots; ++i) {
        _slots[size_t(i)] = neededPart(owner(), format("slot_%d", i))->obtain<cCardOnHand>();
        slot(i).setInUsed(i < _slotCount, i == _slotCount && !hasPass);
        if (i < _slotCount) slot(i).setCard(battle().getDeck().generateCard());
    }
    _numArmyMax = cSingleton<cUserLevel>::GetInstance()->getArmySize();
    setNumArmy(_numArmyMax);
    setNextHero(battle().getDeck().generateCard());
    battle().getDeck().endDeal();
}

cCardOnHand* cHeroBarList::getCardOnHand(int index) const {
    return index >= 0 && index < kSlots ? _slots[size_t(index)] : nullptr;
}

cCardOnHand* cHeroBarList::getLastCardOnHand() const {
    return getCardOnHand(_slotCount);
}

// --- Each tick

void cHeroBarList::onUpdate(float dt) {
    if (!_isEnable) return;
    const cGameView& view = battle();
    // Until then another hand shows how to begin, with the same card.
    if (_tipMerge && view.getIsStartGame() && !view.isInTutorial()) _tipMerge->onUpdate(dt);
    float mana = view.getManaBar()->getCurMana();
    for (int i = 0; i < _slotCount; ++i) slot(i).updateMana(mana);
}

void cHeroBarList::updateArmyNext(float dt) {
    if (_isEnable && _isRefillEnabled && _next->onUpdate(dt)) addMoreCard(_numArmy + 1);
}

// --- The reserve

void cHeroBarList::setNumArmy(int count) {
    _numArmy = count;
    _next->setNumArmy(_numArmy, _numArmyMax);
}

void cHeroBarList::setNextHero(const cCardLevel& card) {
    _nextHero = card;
    _next->setCardLevel(card);
    if (card.isNone() && !_isRefillEnabled) _buyMore->setNoneBuy();
    _buyMore->setVisible(card.isNone());
}

void cHeroBarList::drawNextHero() {
    setNextHero(_numArmy >= 1 ? battle().getDeck().generateCard() : cCardLevel{});
}

void cHeroBarList::addMoreCard(int count) {
    if (_numArmy < 1) setNextHero(battle().getDeck().generateCard());
    setNumArmy(count);
    for (int i = 0; i < _slotCount && _numArmy >= 1; ++i) {
        if (!slot(i).isCardNone()) continue;
        generateSlot(i);
        drawNextHero();
    }
}

void cHeroBarList::generateSlot(int index) {
    if (_numArmy < 1) {
        slot(index).setLockSlot();
    } else {
        slot(index).generateCard(_nextHero, _next->owner()->worldPosition());
        if (!_isUnlimitedCard) setNumArmy(_numArmy - 1);
    }
    if (_tipMerge) _tipMerge->checkCardMerge();
}

void cHeroBarList::setUnlimitedCard() {
    _isUnlimitedCard = true;
    if (_numArmy < 1) addMoreCard(_numArmyMax);  // as an endless battle was left
    _next->hideArmyMax();
}

void cHeroBarList::setRefillEnabled(bool enable) {
    _isRefillEnabled = enable;
    _next->showRefill(enable);
}

void cHeroBarList::addTipMerge() {
    _tipMerge = makeRef<cTipMergeCard>(*this);
    _tipMerge->checkCardMerge();
}

// --- What the battle tells it

void cHeroBarList::checkStatusDrag() {
    const cGameView& view = battle();
    const cArmyLimit* limit = view.getArmyLimit();
    if (_slotSelected < 0 || !limit) return;
    if (!view.isPVPMode() && CardOnField::isAutoMerge(selected()))
        _dragCard->setStatus(translated("Auto"), true);
    else
        _dragCard->setStatus(format("%d/%d", limit->getCurArmy(), limit->getLimit()), !limit->isFull());
}

void cHeroBarList::letGo() {
    if (_slotSelected < 0) return;
    _cardOnField.leave();
    if (_trash) _trash->setOpen(false);
    setSlotSelected(-1);
    _dragCard->hideDrag();
}

void cHeroBarList::endGame() {
    if (_tipMerge) _tipMerge->hideHand();
    letGo();
}

void cHeroBarList::setVisible(bool visible) {
    owner()->setVisible(visible);
    if (!visible) _isEnable = false;
}
