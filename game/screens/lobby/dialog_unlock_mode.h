// Announces a feature that the player has just reached.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogUnlockMode : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/unlock_mode.csb"); }
    void onEnter() override;
    void onKeyRelease() override { leave(); }

    void setMode(const char* nameKey, const std::string& picture);
    Callback _callBackContinue;  // the player has read it

private:
    void leave();
};
