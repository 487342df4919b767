// Celebrates a unit that the player has just got.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogUnlockNewCat : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/new_army.csb"); }
    void onEnter() override;
    void hide() override;

    void showUnlockArmy(const std::string& id);
    Callback _callBackContinue;  // the player leaves it, also with the back key

private:
    void waitForTap();

    bool _isCanClose = false;
};
