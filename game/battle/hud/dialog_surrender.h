// Asks whether the player gives up. The battle goes on behind it.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogSurrender : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_surrender.csb"); }
    void onEnter() override;

    Callback _callBackConfirm;
};
