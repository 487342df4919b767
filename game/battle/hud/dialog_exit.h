// The pause menu of a battle. Its opener pauses the battle; whatever closes it, the battle goes on.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogExit : public cDialog {
public:
    static void pauseBattle();  // and opens it

    bool init() { return cDialog::init("dialogs/dialog_exit.csb"); }
    void onEnter() override;
    void onExit() override;
    void onKeyRelease() override;

private:
    void addSwitches();
};
