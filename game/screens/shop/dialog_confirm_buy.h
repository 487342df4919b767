// Asks the player to confirm a price. It never pays or grants: the opener does, in `_callBackBuy`.
#pragma once

#include <functional>

#include "game/rules/goods/list_unit_content.h"
#include "game/ui/dialogs/dialog.h"

class cDialogConfirmBuy : public cDialog {
public:
    cDialogConfirmBuy() = default;
    bool init() { return cDialog::init("dialogs/dialog_confirm_buy_3.csb"); }
    void onEnter() override;

    void setGift(const cUnitContent& reward);           // once for each
    void setListGift(const cListUnitContent& rewards);  // or all at once: many are shown smaller
    void setPrice(const cUnitContent& price);

    std::function<void(const cUnitContent& price)> _callBackBuy;

protected:
    explicit cDialogConfirmBuy(Around around) : cDialog(around) {}
    void confirm();
    void answer();  // yes

private:
    float _cardScale = 1;
    cUnitContent _price;
};
