#include "game/ui/dialogs/dialog_waiting.h"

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
