// How the cards of the hand are dragged and played.
#include "game/battle/hand/card_generate.h"
#include "game/battle/hand/drag_card.h"
#include "game/battle/hand/hero_bar_list.h"
#include "game/battle/hand/item_ig.h"
#include "game/battle/hand/tip_merge_card.h"
#include "game/battle/hand/trash_card.h"
#include "game/battle/units/hero.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/hero_factory.h"
#include "game/battle/view/mana_bar.h"
#include "game/core/game_utils.h"
#include "game/core/sound.h"
#include "game/data/data_balance.h"
#include "game/profile/user_notify.h"
#include "game/services/qmx_sdk.h"

static cGameView& view() {
    return *cGameView::_gameViewInstance;
}

// --- The finger

bool cHeroBarList::onTouchBegin(Vec2 point) {
    if (!_isEnable) return false;
    for (int i = 0; i < _slotCount; ++i) {
        if (!getSlot(i).isCanPick() || !getSlot(i).isTouched(point)) continue;
        setSlotSelected(i);
        _dragCard->show(getSlot(i).getCard());
        _dragCard->moveTo(point);
        checkStatusDrag();
        return true;
    }
    return false;
}

bool cHeroBarList::isOverHand(Vec2 point) const {
    constexpr float kHalfWidth = 40, kHalfHeight = 45;
    Vec2 first = getSlot(0).getPosSlot(), last = getSlot(kSlots - 1).getPosSlot();
    return point.x > first.x - kHalfWidth && point.x < last.x + kHalfWidth && point.y < first.y + kHalfHeight;
}

bool cHeroBarList::onTouchMove(Vec2 point) {
    if (_slotSelected < 0) return false;
    _dragCard->moveTo(point);
    _dragCard->setVisibleInView(!isOverHand(point));
    _cardOnField.moveTo(getSlot(_slotSelected).getCard(), view().convertToGameSpace(point));
    return true;
}

bool cHeroBarList::onTouchEnded(Vec2 point) {
    if (_slotSelected < 0) return false;
    int index = _slotSelected;
    _cardOnField.leave();
    if (_tipMerge) _tipMerge->resetTime();
    bool isPlayed = !view().isEndGame() && play(point);
    if (!isPlayed || getSlot(index).getCard().typeCard == cCardLevel::ARMY) _dragCard->hide();
    if (isPlayed) cardPlayed(index);
    setSlotSelected(-1);
    return true;
}

// --- What can be done with the card in the hand

void cHeroBarList::setSlotSelected(int index) {
    if (_slotSelected >= 0) getSlot(_slotSelected).playSelectCard(false);
    _slotSelected = index;
    if (index >= 0) {
        getSlot(index).playSelectCard(true);
        return showPartners(getSlot(index).getCard());
    }
    for (int i = 0; i < _slotCount; ++i) getSlot(i).setVisibleDisable(false);
    view().getHeroFactory().checkNotify("", -1, nullptr);
}

void cHeroBarList::showPartners(const cCardLevel& card) {
    for (int i = 0; i < _slotCount; ++i) {
        cCardOnHand& slot = getSlot(i);
        if (i == _slotSelected || slot.isCardNone()) continue;
        if (slot.getCard().isMergeable(card))
            slot.playSuggestMerge();
        else
            slot.setVisibleDisable(true);
    }
    view().getHeroFactory().checkNotify(card.armyId(), card.heroStar, nullptr);
}

// --- Playing it

bool cHeroBarList::play(Vec2 point) {
    if (getSlot(_slotSelected).getCard().typeCard == cCardLevel::SPELL)
        return !isOverHand(point) && castSpell(point);
    for (int i = 0; i < _slotCount; ++i)
        if (getSlot(i).isCanMergeOnto() && getSlot(i).isTouched(point))
            return i != _slotSelected && mergeInHand(getSlot(i));
    if (_trash && _trash->isInTouch(point)) return throwAway();
    return !isOverHand(point) && playOnField(view().convertToGameSpace(point));
}

// Spells strike, and cost their mana, when their card has grown to its greatest.
bool cHeroBarList::castSpell(Vec2 point) {
    cCardOnHand& slot = getSlot(_slotSelected);
    std::string id = slot.getCard().id;
    qmxSDKv2::logEvent("spell_usage", "spell_name;" + id);
    int outcome = id == cCardGenerate::RANDOM_SPELL ? cCardGenerate::getTypeRandomSpell() : -1;
    if (outcome == cCardGenerate::TO_SPELL && cCardGenerate::isSpellOut()) outcome = cCardGenerate::TO_ARMY;
    cCardGenerate::spellPlayed(id);
    if (outcome == cCardGenerate::TO_SPELL) {  // the mystery is solved, and the card stays
        slot.generateCard(cCardLevel::spell(cCardGenerate::drawSpell()));
        return false;
    }
    Vec2 target = view().convertToGameSpace(point);
    _dragCard->castAway([id, target, outcome, cost = slot.getManaCost()] {
        if (outcome < 0)
            cItemIG(id).usingItem(target);
        else
            cItemIG::usingSpellRandom(target, outcome);
        view().getManaBar()->addCost(cost);
    });
    return true;
}

static void playLevelUp() {
    cSound::playSFX("sounds/level_up.mp3");
}

bool cHeroBarList::mergeInHand(cCardOnHand& target) {
    cCardLevel merged = target.getCard();
    if (!merged.checkMerge(getSlot(_slotSelected).getCard())) return false;
    target.setCard(merged);
    target.playEffectMerge();
    cGameUtils::vibrate();
    playLevelUp();
    return true;
}

bool cHeroBarList::throwAway() {
    if (!_trash->isReady()) return false;
    _trash->start();
    playLevelUp();
    return true;
}

// Armies learn by being placed.
static void gainExp(cHero& unit, const cCardLevel& card) {
    auto* balance = cSingleton<cDataBalance>::GetInstance();
    int exp = balance->getArmyUpgrade()->getExpBuild(card.heroStar);
    balance->armyList()->addExp(card.id, exp);
    if (cCardGenerate::_isEnableExpUp) unit.showExpGain(exp);
}

bool cHeroBarList::playOnField(Vec2 point) {
    const cCardOnHand& slot = getSlot(_slotSelected);
    if (!CardOnField::merge(slot.getCard(), point)) {
        cHero* unit = CardOnField::place(slot.getCard(), point);
        if (!unit) return false;
        gainExp(*unit, slot.getCard());
    }
    view().getManaBar()->addCost(slot.getManaCost());
    return true;
}

void cHeroBarList::cardPlayed(int index) {
    view().skipWave();
    std::string id = getSlot(index).getCard().id;
    auto* marks = cSingleton<cUserNotify>::GetInstance();
    if (marks->isNewUnlocked(id)) {
        marks->setNewUnlocked(id, false);
        for (int i = 0; i < _slotCount; ++i) getSlot(i).removeNewCard(id);
    }
    generateSlot(index);
    drawNextHero();
}
