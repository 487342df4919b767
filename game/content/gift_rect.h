// What a chest may hold, and how likely.
#pragma once

#include "engine/scene/node.h"

class cRaidGiftNode;
class cUnitContent;

class cGiftRect : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cGiftRect";

    static cGiftRect* createNode();  // with its layout, which is its owner
    cGiftRect() { setName(COMPONENT_NAME); }
    void onAdd() override;
    void setLock(bool locked);
    void setGift(const cUnitContent& gift, float chance);  // percent

private:
    Weak<cRaidGiftNode> _cell;
};
