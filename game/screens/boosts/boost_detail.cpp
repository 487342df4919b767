#include "game/screens/boosts/boost_detail.h"

#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/rules/boosts/item_boost.h"
#include "game/ui/info_panel.h"

void cBoostDetail::onAdd() {
    owner()->addComponent(_action = cNodeAction::create("nodes/boost_detail.csb"));
    owner()->setVisible(false);
    closeWithTap(owner(), [this] { owner()->setVisible(false); });
}

void cBoostDetail::showBoost(const std::string& id, Vec2 worldPosition) {
    constexpr float kAside = 80, kBelow = 60;
    bool isRight = worldPosition.x > cUtils::getCenterPos().x;
    Vec2 place = worldPosition + Vec2{isRight ? -kAside : kAside, -kBelow};
    owner()->setPosition(owner()->parent()->toNode(place));
    owner()->setVisible(true);
    _action->playActionNoLoop("show");
    if (auto* label = owner()->find<Text>("root/lblDesc")) label->setMarkedText(cItemBoost(id).getDesc());
}
