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

static cDialogWaiting* waitingDialog() {
    Scene* scene = Loop::scene();
    return scene ? static_cast<cDialogWaiting*>(scene->child(cDialogWaiting::NODE_NAME)) : nullptr;
}

bool cGameUtils::isShowWaitingNetwork() {
    return waitingDialog();
}

void cGameUtils::showWaitingNetwork(WaitsFor answer, bool hideBackground) {
    if (isShowWaitingNetwork()) return;
    auto* dialog = cDialog::createDialog<cDialogWaiting>();
    dialog->_for = answer;
    if (hideBackground) dialog->hideBG();
}

void cGameUtils::hideWaitingNetwork(WaitsFor answer) {
    if (auto* dialog = waitingDialog(); dialog && dialog->_for == answer) dialog->removeFromParent();
}
