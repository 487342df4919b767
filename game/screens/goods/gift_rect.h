// One cell of what a chest may hold: a reward, and its chance.
#pragma once

#include "game/screens/goods/raid_gift_node.h"

class cGiftRect : public Component {
public:
    static cGiftRect* createNode();  // on a node of its own, which the caller adds

    void setGift(const cUnitContent& gift, float percent);
    void setLock(bool isLocked);  // the player has to get further first

    void onAdd() override;

private:
    Weak<cRaidGiftNode> _cell;
};
