/*
 * Passes a touch on the background to the cancel callback, and can leave the confirm button alone
 * at x 0.
 */
#include "game/dialogs/dialog_play_endless.h"

void cDialogPlayEndless::onEnter() {
    cDialogConfirm::onEnter();
    wire("bg", &cDialogPlayEndless::_callBackCancel);
}

void cDialogPlayEndless::setJustPlay() {
    if (auto* button = getUI()->find("root/btnClose")) button->setVisible(false);
    if (auto* button = getUI()->find("root/btnConfirm")) button->setX(0);
}
