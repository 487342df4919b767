// Celebrates a unit that the player has just got.
#pragma once

#include "game/dialogs/dialog.h"

class cDialogUnlockNewCat : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/new_army.csb"); }
    void onEnter() override;

    void showUnlockArmy(const std::string& id);
};
