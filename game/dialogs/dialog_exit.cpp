/*
 * Pauses the battle while the player decides whether to leave it. Confirming ends the battle as
 * lost; the pause is lifted when the dialog leaves the scene, so each way of closing it resumes
 * the game.
 */
#include "game/dialogs/dialog_exit.h"

#include "game/battle/view/game_view.h"
#include "game/core/sound.h"
#include "game/core/utils.h"

void cDialogExit::pauseBattle() {
    // Needs a running battle: the instance is used without a test.
    cGameView::_gameViewInstance->setPause(true);
    createDialog<cDialogExit>();
}

void cDialogExit::onEnter() {
    cDialog::onEnter();
    setZ(10000);
    onPress("bg", [this] { hide(); });
    onPress("root/btnCancel/btn", [this] { hide(); });
    onPressAlways("root/btnConfirm/btn", [this] {
        if (auto* battle = cGameView::_gameViewInstance) battle->endGame(cGameView::LOST, true);
        hide();
    });
    cUtils::autoAlignment(this);
    show();
}

void cDialogExit::onExit() {
    cDialog::onExit();
    if (auto* battle = cGameView::_gameViewInstance) battle->setPause(false);
}

void cDialogExit::onKeyRelease() {
    if (isMoving()) return;
    cSound::playClick();
    hide();
}
