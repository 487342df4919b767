// Asks whether something is worth its price in crystals. An answer closes it after its callback; the back key
// closes it without one.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogPowerUp : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_powerup.csb"); }
    void onEnter() override;

    void setText(const std::string& content, int price);  // may have colour marks

    Callback _callBackClose, _callBackConfirm;
};
