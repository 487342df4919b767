// One day of a calendar of gifts.
#pragma once

#include <functional>

#include "engine/scene/node.h"
#include "game/content/unit_content.h"

class cNodeAction;

class cNodeDailyGift : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cNodeDailyGift";
    enum State { CLAIMED, CLAIMABLE, LATER };

    static cNodeDailyGift* createNode();  // with its layout, which is its owner
    cNodeDailyGift() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void setItemId(const cUnitContent& item, int state);
    void setTimeLeft(int seconds);  // counts down; below 1 there is nothing to wait for
    void setDay(int day);
    void setScale(float scale);
    std::function<void()> _callBackClick;  // while it can be claimed

private:
    Node* showIcon();
    void showState();

    cUnitContent _item;
    int _state = LATER;
    Weak<cNodeAction> _light;
};
