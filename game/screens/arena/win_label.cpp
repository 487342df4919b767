#include "game/screens/arena/win_label.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/sound.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/gifts/gift_track.h"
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
    Node* detail = owner()->find("node_detail");
    auto* info = owner()->find<Widget>("touch_detail");
    if (detail && info) {
        addInfoPanel(detail, "nodes/tier_detail.csb");
        info->onClick([detail] {
            cSound::playClick();
            toggleInfoPanel(detail);
        });
    }
    addDBListener(db_pvp, [this] { refesh(); });
    refesh();
}

void cWinLabel::disableTouch() {
    _isTouchDisabled = true;
    showPart(owner(), "bg", false);
    refesh();
}

void cWinLabel::refesh() {
    int reached = kWinGifts.getReached(), all = kWinGifts.size();
    int onTheWay = reached < all ? arena().getWinPoint() % cPvPUser::kWinsOfTier : cPvPUser::kWinsOfTier;
    setPartText(owner(), "points/lblCurPoint", format("%d/%d", onTheWay, cPvPUser::kWinsOfTier));
    for (int i = 0; i < cPvPUser::kWinsOfTier; ++i) showPart(owner(), format("point_%d", i), i < onTheWay);
    cWinGift::drawTier(owner(), "lblCurIdx", std::min(reached + 1, all));
    bool isDue = !_isTouchDisabled && arena().isNotifyWinGift() &&
                 cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_pvp);
    showPart(owner(), "btnClaim", isDue);
    showPart(owner(), "touch_detail", _isTouchDisabled);
    if (isDue) cNodeAction::playEffect(owner()->find("btnClaim"), "nodes/button_claim.csb", "idle");
}
