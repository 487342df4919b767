// The next tier of the arena's gifts for diamonds: the question, and the lock that springs.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogSkipTier : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_skip_tier.csb"); }
    void onEnter() override;

    Callback _callBackSkipped;  // it has been paid, and the dialog has gone

private:
    void buy(int season);
};

// Comes and goes by itself.
class cDialogUnlockTier : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_layer_unlock.csb"); }
    void onEnter() override;
    void onKeyRelease() override {}
};
