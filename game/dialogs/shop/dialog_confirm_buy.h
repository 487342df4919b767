// Shows what is sold, and its price. The opener's callback pays and grants.
#pragma once

#include "game/content/unit_content.h"
#include "game/dialogs/dialog.h"

class cDialogConfirmBuy : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_confirm_buy_3.csb"); }
    void onEnter() override;

    void setGift(const cUnitContent& gift);  // one more card
    void setPrice(const cUnitContent& price);
    std::function<void(const cUnitContent&)> _callBackBuy;  // the player has confirmed, and can pay

private:
    void confirm();

    cUnitContent _price;
};
