#include "game/screens/arena/dialog_battle_pass.h"

#include "game/core/event_names.h"
#include "game/core/text.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/screens.h"
#include "game/rules/shop/sale.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"

bool cDialogBattlePass::isWanted() {
    return !_isShowed && !arena().isBattlePass();
}

void cDialogBattlePass::onEnter() {
    cDialog::onEnter();
    _isShowed = true;
    bool isOwned = arena().isBattlePass();
    showPart(getUI(), "root/btnBuyed", isOwned);
    showPart(getUI(), "root/lblGetNow", !isOwned);
    if (showPart(getUI(), "root/btnConfirm", !isOwned))
        setPartText(getUI(), "root/btnConfirm/lblPrice", cPvPUser::getPassSale().price.getPriceIAP());
    setPartText(getUI(), "root/lblTitleSub",
                isOwned ? cText::getText(text_ui, "dialog_special_endin")
                        : cText::getText(text_main, "txt_subscription"));
    setPartText(getUI(), "root/lblEndIn",
                daysText(isOwned ? arena().getPassDaysLeft() : cPvPUser::kPassDays));
    addInfo("root/btnInfo", "nodes/battle_pass_rule.csb");
    onPressAlways("root/btnClose", [this] { hide(); });
    onPressAlways("root/btnConfirm", [] { cPvPUser::getPassSale().close(); });
    listen(event_pass_changed, [this](auto&) { hide(); });  // it may also come later, from another screen
    showPart(getUI(), "root/btnDetail", cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_pvp));
    onPressAlways("root/btnDetail", [this] {
        close();
        Screens::open("wins");
    });
    show();
}
