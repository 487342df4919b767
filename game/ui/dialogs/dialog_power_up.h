// Asks whether something is worth its price in crystals. It closes after a yes; `_callBackClose` tells of a
// no.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogPowerUp : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_powerup.csb"); }
    void onEnter() override;

    void setText(const std::string& content, int price);  // may have colour marks

    Callback _callBackConfirm;
};
