#include "game/battle/boosts/boost_status.h"

#include "engine/widgets/widget.h"
#include "game/core/utils.h"
#include "game/rules/boosts/boost_system.h"
#include "game/ui/layout_parts.h"

void cBoostNodeStatus::onAdd() {
    constexpr float kScale = 0.8f;
    owner()->setScale(kScale);
    if (Node* touch = owner()->find("touch")) owner()->setSize(touch->size() * kScale);
}

void cBoostNodeStatus::load(int index, const cItemBoost& boost) {
    _boostId = boost.getId();
    setPartPicture(owner(), "sprIcon", boost.getIcon());
    if (auto* touch = owner()->find<Widget>("touch")) {
        touch->onClick([this, index] {
            if (auto callback = _callBackTouch) callback(index);
        });
    }
}

void cBoostNodeStatus::showTimeLeft() {
    setPartText(owner(), "lblTime", cUtils::FormatTime(cBoostSystem::getBoostTimeLeft(_boostId)));
}
