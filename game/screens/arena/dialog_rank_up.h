// Another league in the arena: the old medal turns into the new one. Only the way up is celebrated.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogRankUp : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_rank_up.csb"); }
    void onEnter() override;

    void playRankEffect(int oldLeague, int newLeague);  // right after it has been opened
};
