#include "game/battle/dialog_surrender.h"

#include "game/core/utils.h"

void cDialogSurrender::onEnter() {
    cDialog::onEnter();
    setZ(9999);
    onPress("root/btnClose", [this] { hide(); });
    onPress("root/btnConfirm", [this] {
        if (auto callback = _callBackConfirm) callback();
        hide();
    });
    show();
    cUtils::autoAlignment(this);
}
