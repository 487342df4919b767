#include "game/ui/dialogs/dialog_waiting.h"

#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "game/ui/node_action.h"

void cDialogWaiting::onEnter() {
    setName(NODE_NAME);
    cDialog::onEnter();
    getActionUI()->playActionLoop("idle");
    constexpr float kLongest = 90;  // seconds with the game on the screen
    run(act::sequence({act::delay(kLongest), act::call([this] { close(); })}));
}

void cDialogWaiting::hideBG() {
    if (auto* background = getUI()->find("root")) background->setVisible(false);
}

static Node* waitingDialog() {
    return Loop::scene() ? Loop::scene()->child(cDialogWaiting::NODE_NAME) : nullptr;
}

bool cGameUtils::isShowWaitingNetwork() {
    return waitingDialog();
}

void cGameUtils::showWaitingNetwork(bool hideBackground) {
    if (isShowWaitingNetwork()) return;
    auto* dialog = cDialog::createDialog<cDialogWaiting>();
    if (hideBackground) dialog->hideBG();
}

void cGameUtils::hideWaitingNetwork() {
    if (Node* dialog = waitingDialog()) dialog->removeFromParent();
}
