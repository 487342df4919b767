// Offers tickets that take the place of ads, for real money. See cSkipAds for when.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogSpecialAds : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_special_ads_1.csb"); }
    void onEnter() override;

private:
    void buy();
};
