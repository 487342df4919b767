#include "game/battle/cards/card_roller_node.h"

#include <algorithm>

#include "game/rules/army/data_balance.h"
#include "game/ui/needed_part.h"

void cCardRollerNode::onAdd() {
    constexpr float kScale = 0.5f;
    owner()->setScale(kScale);
    _sizeHit = neededPart(owner(), "touch")->size() * kScale;
}

// Enemies have no portrait: they stand on their card themselves.
void cCardRollerNode::setCard(const cCardLevel& card) {
    _card = card;
    Node* face = owner()->find("face");
    card.drawOn(face);
    neededPart(face, "node_mana")->setVisible(false);
    const cArmyData* army = armies().getArmy(card.armyId());
    if (!army || !army->getIsOrc()) return;
    neededPart(face, "icon_type")->setVisible(false);
    neededPart(face, "node_purr")->setVisible(true);
    neededPart(face, "node_purr/marker")->addChild(card.getAnimNode());
}

void cCardRollerNode::setSlotIdx(int slot) {
    _slot = slot;
    _isMoving = true;
}

void cCardRollerNode::onUpdate() {
    constexpr float kRightEnd = 820, kStep = 1;
    if (!_isMoving) return;
    float target = std::trunc(kRightEnd - _sizeHit.width * float(_slot + 1));
    float x = std::min(owner()->position().x + kStep, target);
    owner()->setX(x);
    _isMoving = x < target;
}

bool cCardRollerNode::isInTouch(Vec2 belt) const {
    return Rect{owner()->position(), _sizeHit}.contains(belt);
}
