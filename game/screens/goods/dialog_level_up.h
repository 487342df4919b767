// The player has reached a new level, and sees what it brings to the battle.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogLevelUp : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_level_up.csb"); }
    void onEnter() override;

private:
    void loadAttribute();
    void leave();
};
