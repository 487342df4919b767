#include "game/battle/hand/tip_merge_card.h"

#include "engine/scene/action.h"
#include "game/battle/hand/card_generate.h"
#include "game/battle/hand/hero_bar_list.h"
#include "game/ui/tip_drag.h"

static constexpr int kDragTag = 1989;

cTipMergeCard::cTipMergeCard(cHeroBarList& hand) : _hand(hand), _pointer(cTipDrag::createHand()) {
    _pointer->setScale(0.7f);
    _pointer->setVisible(false);
    hand.owner()->addChild(_pointer->owner(), 999);
}

void cTipMergeCard::checkCardMerge() {
    hideHand();
    _first = _second = -1;
    for (int i = 0; i < _hand.getSlotCount(); ++i) {
        for (int j = i + 1; j < _hand.getSlotCount(); ++j) {
            const cCardLevel &one = _hand.getSlot(i).getCard(), &other = _hand.getSlot(j).getCard();
            if (one.heroStar != other.heroStar) continue;
            if (cCardGenerate::getMergeValue(one.armyId(), other.armyId()).empty()) continue;
            _first = i;
            _second = j;
            return;
        }
    }
}

void cTipMergeCard::onUpdate(float dt) {
    constexpr float kPatience = 10;
    if (_first < 0 || _pointer->isVisible() || !_hand.getSlot(_first).isCanPick()) return;
    _idleTime += dt;
    if (_idleTime >= kPatience) showHand();
}

void cTipMergeCard::showHand() {
    Vec2 from = _hand.getSlot(_first).owner()->position(), to = _hand.getSlot(_second).owner()->position();
    _idleTime = 0;
    _pointer->setPosition(from);
    _pointer->setVisible(true);
    _pointer->owner()->run(cTipDrag::dragAction(_pointer, from, to), kDragTag);
}

void cTipMergeCard::hideHand() {
    _pointer->owner()->stopActions(kDragTag);
    _pointer->setVisible(false);
}
