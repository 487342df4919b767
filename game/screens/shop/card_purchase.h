// A glowing card with one of the rewards that a purchase brings.
#pragma once

#include "game/screens/goods/gift_node.h"

class cCardPurchase : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cCardPurchase";
    cCardPurchase() { setName(COMPONENT_NAME); }

    void setGift(const cUnitContent& gift);
    void setScaleLblValue(float scale);

    void onAdd() override;

private:
    cGiftNode* icon() const;
};
