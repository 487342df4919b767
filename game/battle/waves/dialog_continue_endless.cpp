#include "game/battle/waves/dialog_continue_endless.h"

#include "game/core/sound.h"

void cDialogContinueEndless::onEnter() {
    cDialog::onEnter();
    onPress("root/btnClose", [this] { answer(_callBackBtnClose); });
    onPress("root/btnNext", [this] { answer(_callBackNext); });
    show();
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
