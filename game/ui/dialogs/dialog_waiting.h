// Covers the screen while a request is under way. Shown and hidden through cGameUtils. The back key doesn't
// end it; when no answer comes for long, it closes by itself.
//
// Many a request is made without the player's knowing, and its answer uncovers nothing: a sign leaves with
// the answer that it was shown for.
#pragma once

#include "game/ui/dialogs/dialog.h"

enum class WaitsFor { Account, GiftCode, Purchase, Video };

class cDialogWaiting : public cDialog {
public:
    static constexpr const char* NODE_NAME = "DialogWaiting";

    bool init() { return cDialog::init("dialogs/dlg_waiting_network.csb"); }
    void onEnter() override;
    void onKeyRelease() override {}
    void hideBG();  // leaves the turning sign alone

    WaitsFor _for{};
};

namespace cGameUtils {
bool isShowWaitingNetwork();
void showWaitingNetwork(WaitsFor answer, bool hideBackground = false);
void hideWaitingNetwork(WaitsFor answer);
}
