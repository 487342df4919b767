#include "game/screens/arena/win_label.h"

#include <cmath>

#include "engine/base/text.h"
#include "engine/draw/view.h"
#include "game/core/data_base.h"
#include "game/core/sound.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/screens.h"
#include "game/screens/arena/win_gift.h"
#include "game/ui/info_panel.h"
#include "game/ui/layout_parts.h"
#include "game/ui/widget_touch_state.h"

void cWinLabel::onAdd() {
    if (auto* ground = owner()->find<Widget>("bg")) {
        auto* bounce = make<cWidgetTouchState>();
        bounce->_scaleStep = 0.1f;
        bounce->setRootEffect(owner());
        ground->addComponent(bounce);
        ground->onClick([] {
            cSound::playClick();
            Screens::open("wins");
        });
    }
    if (Node* detail = owner()->find("node_detail")) addInfoPanel(detail, "nodes/tier_detail.csb");
    if (auto* info = owner()->find<Widget>("touch_detail")) info->onClick([this] { showDetail(); });
    addDBListener(db_pvp, [this] { refesh(); });
    refesh();
}

// Towards the middle of the screen.
void cWinLabel::showDetail() const {
    Node* detail = owner()->find("node_detail");
    if (!detail) return;
    cSound::playClick();
    bool isRight = owner()->worldPosition().x > View::visibleSize().width / 2;
    detail->setX(std::copysign(detail->position().x, isRight ? -1.f : 1.f));
    toggleInfoPanel(detail);
}

void cWinLabel::disableTouch() {
    _isTouchDisabled = true;
    showPart(owner(), "bg", false);
    refesh();
}

void cWinLabel::refesh() {
    const cPvPUser& player = *cSingleton<cPvPUser>::GetInstance();
    int wins = player.getWinPoint(), onTheWay = wins % cPvPUser::kWinsOfTier;
    setPartText(owner(), "points/lblCurPoint", format("%d/%d", onTheWay, cPvPUser::kWinsOfTier));
    for (int i = 0; i < cPvPUser::kWinsOfTier; ++i) showPart(owner(), format("point_%d", i), i < onTheWay);
    cWinGift::drawTier(owner(), "lblCurIdx", wins / cPvPUser::kWinsOfTier + 2);
    bool isDue = !_isTouchDisabled && player.isNotifyWinGift() &&
                 cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_pvp);
    showPart(owner(), "btnClaim", isDue);
    showPart(owner(), "touch_detail", !isDue);
    if (isDue) cNodeAction::playEffect(owner()->find("btnClaim"), "nodes/button_claim.csb", "idle");
}
