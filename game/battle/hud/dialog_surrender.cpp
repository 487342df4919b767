#include "game/battle/hud/dialog_surrender.h"

void cDialogSurrender::onEnter() {
    cDialog::onEnter();
    onPress("root/btnClose", [this] { hide(); });
    onPress("root/btnConfirm", [this] {
        if (auto callback = _callBackConfirm) callback();
        hide();
    });
    show();
}
