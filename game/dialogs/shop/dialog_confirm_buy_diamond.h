// Tells the player that money is missing.
#pragma once

#include "game/dialogs/dialog.h"

class cDialogConfirmBuyDiamond : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_buy_diamond.csb"); }
    void onEnter() override;

    void setBuyGold();  // else it speaks of diamonds
};
