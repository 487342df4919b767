// Offers another challenge in place of one, for diamonds or an ad.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cQuest;

class cDialogSkipChallenge : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_confirm_skip.csb"); }
    void onEnter() override;

    void setQuest(cQuest* quest, int slot);

private:
    void buy();
    void watchAd();

    int _slot = 0;
};
