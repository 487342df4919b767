// One day of a row of gifts, such as the login bonus: the gift, and whether it can be had. Whoever owns the
// row says so each time.
#pragma once

#include <functional>

#include "game/rules/goods/unit_content.h"
#include "game/ui/node_action.h"

class cNodeDailyGift : public Component {
public:
    enum State { CLAIMED, CLAIMABLE, LATER };

    static constexpr const char* COMPONENT_NAME = "cNodeDailyGift";
    cNodeDailyGift() { setName(COMPONENT_NAME); }
    // On a node of its own, which the caller adds.
    static cNodeDailyGift* createNode(const std::string& layout = "nodes/daily_gift.csb");

    void setItemId(const cUnitContent& gift, int state);
    void setTimeLeft(int seconds, std::function<void()> over = {});  // below 1 it shows no time
    void setDay(int day);
    void setScale(float scale);
    std::function<void()> _callBackTouch;  // only while the gift can be claimed

    void onAdd() override;

private:
    void showIcon(const cUnitContent& gift);
    void showChest(const cUnitContent& chest);
    void showState();

    int _state = LATER;
    Ref<cNodeAction> _light;
};
