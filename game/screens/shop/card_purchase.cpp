#include "game/screens/shop/card_purchase.h"

#include "game/ui/node_action.h"

void cCardPurchase::onAdd() {
    if (Node* touch = owner()->find("touch")) owner()->setSize(touch->size());
    cNodeAction::playEffect(owner()->find("effect_back"), "nodes/effect_card_shop1.csb", "idle");
    cNodeAction::playEffect(owner()->find("effect_front"), "nodes/effect_card_shop2.csb", "idle");
}

cGiftNode* cCardPurchase::icon() const {
    Node* place = owner()->find("node_value");
    return place ? place->obtain<cGiftNode>() : nullptr;
}

void cCardPurchase::setGift(const cUnitContent& gift) {
    if (auto* shown = icon()) shown->loadGift(gift, false, 1);
}

void cCardPurchase::setScaleLblValue(float scale) {
    if (auto* shown = icon()) shown->setScaleLblValue(scale);
}
