#include "game/screens/castle/dialog_confirm_skip_train.h"

#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/shop/dialog_confirm_buy_diamond.h"
#include "game/ui/layout_parts.h"

void cDialogConfirmSkipTrain::onEnter() {
    cDialog::onEnter();
    onPressAlways("root/btnClose", [this] { hide(); });
    onPressAlways("root/btnConfirm", [this] { confirm(); });
    show();
}

void cDialogConfirmSkipTrain::setGoldRequire(int64_t gold) {
    _gold = gold;
    setPartText(getUI(), "root/btnConfirm/lblPrice", cUtils::ConvertMinimizeNumber(gold));
}

void cDialogConfirmSkipTrain::confirm() {
    if (player().getCurGold() < _gold)
        createDialog<cDialogConfirmBuyDiamond>()->setBuyGold();
    else if (_callBackConfirm)
        _callBackConfirm();
    hide();
}
