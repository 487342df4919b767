#include "game/battle/cards/tip_merge_card.h"

#include "engine/scene/action.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/field/layers.h"
#include "game/ui/tip_drag.h"

static constexpr int kDragTag = 1989;

cTipMergeCard::cTipMergeCard(cHeroBarList& hand) : _hand(hand), _pointer(cTipDrag::createHand()) {
    _pointer->setScale(0.7f);
    _pointer->setVisible(false);
    hand.owner()->addChild(_pointer->owner(), kMark);
}

void cTipMergeCard::checkCardMerge() {
    hideHand();
    _first = _second = -1;
    for (int i = 0; i < _hand.getSlotCount(); ++i) {
        for (int j = i + 1; j < _hand.getSlotCount(); ++j) {
            if (!_hand.getCardOnHand(i)->getCard().isMergeable(_hand.getCardOnHand(j)->getCard())) continue;
            _first = i;
            _second = j;
            return;
        }
    }
}

void cTipMergeCard::onUpdate(float dt) {
    constexpr float kPatience = 10;
    if (_first < 0 || _pointer->isVisible() || !_hand.getCardOnHand(_first)->isAvailable()) return;
    _idleTime += dt;
    if (_idleTime >= kPatience) showHand();
}

void cTipMergeCard::showHand() {
    Vec2 from = _hand.getCardOnHand(_first)->owner()->position();
    Vec2 to = _hand.getCardOnHand(_second)->owner()->position();
    _idleTime = 0;
    _pointer->setPosition(from);
    _pointer->setVisible(true);
    _pointer->playActionNoLoop("touch");
    _pointer->owner()->run(cTipDrag::dragAction(_pointer, from, to), kDragTag);
}

void cTipMergeCard::hideHand() {
    _pointer->owner()->stopActions(kDragTag);
    _pointer->setVisible(false);
}
