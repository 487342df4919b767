#include "game/battle/waves/dialog_continue_endless.h"

#include "game/battle/field/layers.h"
#include "game/core/sound.h"
#include "game/core/utils.h"

void cDialogContinueEndless::onEnter() {
    cDialog::onEnter();
    setZ(kOverScreen);
    onPress("root/btnClose", [this] { answer(_callBackBtnClose); });
    onPress("root/btnNext", [this] { answer(_callBackNext); });
    show();
    cUtils::autoAlignment(this);
}

void cDialogContinueEndless::onKeyRelease() {
    if (isMoving()) return;
    cSound::playClick();
    answer(_callBackBtnClose);
}

void cDialogContinueEndless::answer(const Callback& callback) {
    if (callback) callback();
    hide();
}
