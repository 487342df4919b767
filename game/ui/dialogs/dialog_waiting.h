// Covers the screen while a request is under way. Shown and hidden through cGameUtils. The back key doesn't
// end it; when no answer comes for long, it closes by itself.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogWaiting : public cDialog {
public:
    static constexpr const char* NODE_NAME = "DialogWaiting";

    bool init() { return cDialog::init("dialogs/dlg_waiting_network.csb"); }
    void onEnter() override;
    void onKeyRelease() override {}
    void hideBG();  // leaves the turning sign alone
};

namespace cGameUtils {
bool isShowWaitingNetwork();
void showWaitingNetwork(bool hideBackground = false);
void hideWaitingNetwork();
}
