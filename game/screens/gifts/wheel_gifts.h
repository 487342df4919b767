// What lies on one sector of the lucky wheel, and what a spin has brought.
#pragma once

#include <functional>

#include "game/screens/goods/raid_gift_node.h"
#include "game/ui/node_action.h"

class cWheelGifts : public Component {
public:
    enum Kind { JACKPOT, GIFT, FREE_SPIN };

    cWheelGifts() { setName("cWheelGifts"); }
    void setGifts(int kind, const cUnitContent& content);  // only gifts have a content

private:
    void showGift(const cUnitContent& gift);
};

// Hides itself after a while.
class cWheelReward : public Component {
public:
    void showGift(int kind, const cUnitContent& content);
    void setBigWin(bool isBig);  // with fireworks; to be said first
    std::function<void()> _callBackEnd;

    void onAdd() override;

private:
    Ref<cNodeAction> _anim;
    Weak<cRaidGiftNode2> _gift;
};
