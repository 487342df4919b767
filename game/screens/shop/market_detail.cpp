#include "game/screens/shop/market_detail.h"

#include "game/screens/goods/gift_node.h"
#include "game/ui/info_panel.h"
#include "game/ui/layout_parts.h"

void cMarketDetail::onAdd() {
    auto* action = cNodeAction::create("nodes/market_detail.csb");
    owner()->addComponent(action);
    _action = action;
    owner()->setVisible(false);
    closeWithTap(owner(), [this] {
        if (_action->isPlaying()) return;
        _action->playActionNoLoop("hide", [this] { owner()->setVisible(false); });
    });
}

void cMarketDetail::show(const cUnitContent& item) {
    owner()->setVisible(true);
    _action->playActionNoLoop("show");
    setPartText(owner(), "root/lblName", item.getName());
    if (auto* words = owner()->find<Text>("root/lblDesc")) words->setMarkedText(item.getDesc());
    if (Node* icon = owner()->find("root/node_icon/reward_node"))
        icon->obtain<cGiftNode>()->loadOnlyGift(item);
}
