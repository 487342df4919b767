// The arena's season ends within a day: there is still time to claim.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogSeasonEnd : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_season_end.csb"); }
    void onEnter() override;
};

// It has ended: what was still to be claimed, and what begins anew. The player gets the gifts when it goes.
class DialogSeasonOver : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_season_over.csb"); }
    void onEnter() override;

private:
    void showGifts();
};
