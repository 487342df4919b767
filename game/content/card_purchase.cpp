#include "game/content/card_purchase.h"

#include "game/content/gift_node.h"
#include "game/ui/node_action.h"

void cCardPurchase::onAdd() {
    owner()->setSize(owner()->find("touch")->size());
    cNodeAction::playEffect(owner()->find("effect_back"), "nodes/effect_card_shop1.csb", "idle");
    cNodeAction::playEffect(owner()->find("effect_front"), "nodes/effect_card_shop2.csb", "idle");
}

cGiftNode* cCardPurchase::gift() const {
    return owner()->find("node_value")->obtain<cGiftNode>();
}

void cCardPurchase::setGift(const cUnitContent& content) {
    gift()->loadGift(content, false, 1);
}

void cCardPurchase::setScaleLblValue(float scale) {
    gift()->setScaleLblValue(scale);
}
