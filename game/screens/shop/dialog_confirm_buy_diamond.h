// Tells the player that money is missing, and leads to the shop.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogConfirmBuyDiamond : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_buy_diamond.csb"); }
    void onEnter() override;

    void setBuyGold();  // else it speaks of diamonds

    Callback _callBackConfirm;  // the player goes to the shop

private:
    void goToShop();

    bool _isGold = false;
};
