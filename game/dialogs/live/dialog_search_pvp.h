// Searches an opponent for the arena.
#pragma once

#include "game/dialogs/dialog.h"

class cDialogSearchPvP : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/pvp_searching.csb"); }
    void onEnter() override;
};
