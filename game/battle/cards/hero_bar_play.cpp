// How the cards of the hand are dragged and played.
#include "game/battle/cards/drag_card.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/cards/tip_merge_card.h"
#include "game/battle/cards/trash_card.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"
#include "game/battle/units/hero.h"
#include "game/core/sound.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/spells/item_ig.h"
#include "game/services/haptics.h"
#include "game/services/qmx_sdk.h"

// --- The finger

bool cHeroBarList::onTouchBegin(Vec2 point) {
    if (!_isEnable || _dragCard->isBusy()) return false;
    for (int i = 0; i < _slotCount; ++i) {
        if (!slot(i).isCanPick() || !slot(i).isTouched(point)) continue;
        setSlotSelected(i);
        _dragCard->show(selected());
        _dragCard->updatePos(point);
        checkStatusDrag();
        return true;
    }
    return false;
}

bool cHeroBarList::isOverHand(Vec2 point) const {
    constexpr float kHalfWidth = 40, kHalfHeight = 45;
    Vec2 first = slot(0).getPosSlot(), last = slot(kSlots - 1).getPosSlot();
    return point.x > first.x - kHalfWidth && point.x < last.x + kHalfWidth && point.y < first.y + kHalfHeight;
}

bool cHeroBarList::onTouchMove(Vec2 point) {
    if (_slotSelected < 0) return false;
    _dragCard->updatePos(point);
    _dragCard->setVisibleInView(!isOverHand(point));
    if (_trash) _trash->setOpen(_trash->isInTouch(point));
    if (_isEnableMergeToGame) _cardOnField.moveTo(selected(), battle().convertToGameSpace(point));
    return true;
}

bool cHeroBarList::onTouchEnded(Vec2 point) {
    if (_slotSelected < 0) return false;
    int index = _slotSelected;
    _cardOnField.leave();
    if (_trash) _trash->setOpen(false);
    if (_tipMerge) _tipMerge->resetTime();
    bool isSpell = selected().typeCard == cCardLevel::SPELL;
    bool isPlayed = !battle().isEndGame() && play(point);
    if (!isPlayed || !isSpell) _dragCard->hideDrag();
    if (isPlayed) cardPlayed(index);
    setSlotSelected(-1);
    return true;
}

// --- What can be done with the card in the hand

void cHeroBarList::setSlotSelected(int index) {
    if (_slotSelected >= 0) slot(_slotSelected).playSelectCard(false);
    _slotSelected = index;
    if (index >= 0) {
        slot(index).playSelectCard(true);
        return showPartners(slot(index).getCard());
    }
    for (int i = 0; i < _slotCount; ++i) slot(i).setVisibleDisable(false);
    if (_isEnableMergeToGame) battle().getHeroFactory().checkNotify("", -1, nullptr);
}

void cHeroBarList::showPartners(const cCardLevel& card) {
    for (int i = 0; i < _slotCount; ++i) {
        if (i == _slotSelected || slot(i).isCardNone()) continue;
        if (_isCanMerge && slot(i).getCard().isMergeable(card))
            slot(i).playSuggestMerge();
        else
            slot(i).setVisibleDisable(true);
    }
    if (_isEnableMergeToGame) battle().getHeroFactory().checkNotify(card.armyId(), card.heroStar, nullptr);
}

// --- Playing it

bool cHeroBarList::play(Vec2 point) {
    if (selected().typeCard == cCardLevel::SPELL) {
        if (_trash && _trash->isInTouch(point)) return throwAway();
        return !isOverHand(point) && castSpell(point);
    }
    for (int i = 0; i < _slotCount; ++i)
        if (slot(i).isCanMergeOnto() && slot(i).isTouched(point))
            return i != _slotSelected && _isCanMerge && mergeInHand(slot(i));
    if (_trash && _trash->isInTouch(point)) return throwAway();
    return playOnField(point);
}

// Spells strike, and cost their mana, when their card has grown to its greatest.
bool cHeroBarList::castSpell(Vec2 point) {
    std::string id = selected().id;
    qmxSDKv2::logEvent("spell_usage", "spell_name;" + id);
    int outcome = id == cCardGenerate::RANDOM_SPELL ? battle().getDeck().getTypeRandomSpell() : -1;
    if (outcome == cCardGenerate::TO_SPELL && battle().getDeck().isSpellOut())
        outcome = cCardGenerate::TO_ARMY;
    if (outcome == cCardGenerate::TO_SPELL) {
        battle().getDeck().spellPlayed(id);
        revealSpell();
        return false;
    }
    Vec2 target = outcome < 0 ? cItemIG(id).placeToStrike(point) : battle().convertToGameSpace(point);
    _dragCard->endDrag([id, target, outcome, cost = slot(_slotSelected).getManaCost()] {
        if (battle().isEndGame()) return;
        battle().getDeck().spellPlayed(id);  // the card dealt in its place doesn't count for its turn
        if (outcome < 0)
            cItemIG(id).usingItem(target);
        else
            cItemIG::usingSpellRandom(target, outcome);
        battle().getManaBar()->addCost(cost);
    });
    return true;
}

// The mystery is solved, and the card stays.
void cHeroBarList::revealSpell() {
    cCardLevel card = selected();
    std::string spell = battle().getDeck().drawSpell();
    if (spell.empty()) return;
    card.setSpellCard(spell);
    slot(_slotSelected).setCard(card);
    _dragCard->moveBackToCard(slot(_slotSelected).getPosSlot(), card);
}

static void playLevelUp() {
    cSound::playSFX("sounds/level_up.mp3");
}

bool cHeroBarList::mergeInHand(cCardOnHand& target) {
    cCardLevel merged = target.getCard();
    if (!merged.checkMerge(selected())) return false;
    target.setCard(merged);
    target.playEffectMerge();
    cGameUtils::vibrate();
    playLevelUp();
    return true;
}

bool cHeroBarList::throwAway() {
    if (_forcePos != Vec2{} || !_trash->isDelayDone() || _trash->isFullLimit()) return false;
    _trash->start();
    if (selected().typeCard == cCardLevel::SPELL) {
        battle().getDeck().spellPlayed(selected().id);  // the next one may come
        _dragCard->hideDrag();
    }
    playLevelUp();
    return true;
}

bool cHeroBarList::playOnField(Vec2 point) {
    constexpr float kNear = 80;
    Vec2 at = battle().convertToGameSpace(point);
    if (_forcePos != Vec2{} && at.distanceTo(_forcePos) > kNear) return false;
    bool isPlayed = _isEnableMergeToGame && CardOnField::merge(selected(), at);
    if (!isPlayed && !isOverHand(point)) isPlayed = CardOnField::autoMerge(selected()) || placeUnit(at);
    if (isPlayed) battle().getManaBar()->addCost(slot(_slotSelected).getManaCost());
    return isPlayed;
}

// Armies learn by being placed.
bool cHeroBarList::placeUnit(Vec2 point) {
    if (!_isCanDropArmy) return false;
    const cCardLevel& card = selected();
    cHero* unit = CardOnField::place(card, point);
    if (!unit) return false;
    int exp = balance().getArmyUpgrade()->getExpBuild(card.heroStar);
    battle().getDeck().addExp(card.id, exp);
    if (battle().getDeck().isLearning(card.id)) unit->showExpGain(exp);
    battle().checkDoneTask(TASK_UNIT_PLACED);
    return true;
}

void cHeroBarList::cardPlayed(int index) {
    battle().skipWave();
    removeNewCard(slot(index).getCard().id);
    generateSlot(index);
    drawNextHero();
    onUpdate(0);  // another finger may drop its card in the same tick
    battle().checkDoneTask(TASK_CARD_PLAYED);
}

void cHeroBarList::removeNewCard(const std::string& id) {
    auto* marks = cSingleton<cUserNotify>::GetInstance();
    if (!marks->isNewUnlocked(id)) return;
    marks->setNewUnlocked(id, false);
    for (int i = 0; i < _slotCount; ++i) slot(i).removeNewCard(id);
}
