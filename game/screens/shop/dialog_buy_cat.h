// Sells a cat that the player has yet to get: it stands there alive.
#pragma once

#include "game/screens/shop/dialog_confirm_buy.h"

class cDialogBuyCat : public cDialogConfirmBuy {
public:
    bool init() { return cDialog::init("dialogs/dialog_buy_cat.csb"); }

    void setArmyId(const std::string& id);
};
