// The points of the last battle have filled the gift's bar: the player may open it now, or later in the
// lobby.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cProgressGift;

class cDialogGiftProgress : public cDialog {
public:
    static bool isWanted(int gained);  // these points have filled it

    bool init() { return cDialog::init("dialogs/dialog_gift_progress.csb"); }
    void onEnter() override;
    void setGiftProgress(int gain);  // shows how these points come

private:
    Weak<cProgressGift> _progressGift;  // only to look at: the lobby's own opens the gift
};
