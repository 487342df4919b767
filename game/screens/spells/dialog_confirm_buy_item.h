// Asks how many of a battle item the player wants, and sells them.
#pragma once

#include <string>

#include "game/rules/goods/unit_content.h"
#include "game/ui/dialogs/dialog.h"

class cDialogConfirmBuyItem : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_confirm_buy_2.csb"); }
    void onEnter() override;

    void setItemId(const std::string& id);
    void setCurNum(int count);
    void increaseNum();
    void descreaseNum();
    void buyItem();

    Callback _callBackBuy;  // they are in the bag

private:
    int _count = 0;
    std::string _itemId;
    cUnitContent _price;  // of one
};
