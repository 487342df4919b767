#include "game/battle/cards/army_next.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/battle/deck/card_level.h"

void cArmyNext::setArmyMax(Node* reserve) {
    _reserve = reserve;
    _bar = reserve->find<LoadingBar>("pbProcess");
    if (_bar) _bar->setPercent(100);
}

void cArmyNext::setCardLevel(const cCardLevel& card) {
    owner()->setVisible(!card.isNone());
    if (card.isNone()) return;
    if (Node* border = owner()->find("border")) border->setPicture(card.getBorder());
    if (Node* icon = owner()->find("sprIcon")) icon->setPicture(card.getIcon());
}

void cArmyNext::setNumArmy(int count, int most) {
    _isFull = count >= most;
    auto* label = _reserve->find<Text>("lblMax");
    if (label) label->setText(count > most ? format("%d", count) : format("%d/%d", count, most));
}

void cArmyNext::hideArmyMax() {
    _isRefilling = false;
    _reserve->setVisible(false);
}

void cArmyNext::showRefill(bool show) {
    if (_bar) _bar->setVisible(show);
}

bool cArmyNext::onUpdate(float dt) {
    constexpr float kPeriod = 30;
    if (!_isRefilling || _isFull) return false;
    bool hasCome = _clock >= kPeriod;
    if (hasCome) _clock = 0;
    if (_bar) _bar->setPercent(hasCome ? 100 : _clock * 100 / kPeriod);
    _clock += dt;
    return hasCome;
}
