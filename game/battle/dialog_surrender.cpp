#include "game/battle/dialog_surrender.h"

#include "game/battle/field/layers.h"
#include "game/core/utils.h"

void cDialogSurrender::onEnter() {
    cDialog::onEnter();
    setZ(kOverScreen);
    onPress("root/btnClose", [this] { hide(); });
    onPress("root/btnConfirm", [this] {
        if (auto callback = _callBackConfirm) callback();
        hide();
    });
    show();
    cUtils::autoAlignment(this);
}
