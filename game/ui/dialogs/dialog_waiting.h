// Covers the screen while a request is under way. Shown and hidden through cGameUtils.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogWaiting : public cDialog {
public:
    static constexpr const char* NODE_NAME = "DialogWaiting";

    bool init() { return cDialog::init("dialogs/dlg_waiting_network.csb"); }
    void onEnter() override;
    void hideBG();  // leaves the turning sign alone
};
