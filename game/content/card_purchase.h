// The glowing card of something that is sold.
#pragma once

#include "engine/scene/node.h"

class cGiftNode;
class cUnitContent;

class cCardPurchase : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cCardPurchase";

    cCardPurchase() { setName(COMPONENT_NAME); }
    void onAdd() override;
    void setGift(const cUnitContent& gift);
    void setScaleLblValue(float scale);

private:
    cGiftNode* gift() const;
};
