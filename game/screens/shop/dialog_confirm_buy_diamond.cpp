#include "game/screens/shop/dialog_confirm_buy_diamond.h"

#include "engine/widgets/text.h"
#include "game/core/text.h"
#include "game/screens/shop/dialog_shop_item.h"

void cDialogConfirmBuyDiamond::onEnter() {
    cDialog::onEnter();
    onPressAlways("root/btnClose", [this] { hide(); });
    onPressAlways("root/btnConfirm", [this] { goToShop(); });
    show();
}

void cDialogConfirmBuyDiamond::setBuyGold() {
    _isGold = true;
    if (auto* title = getUI()->find<Text>("root/lblTitle"))
        title->setText(cText::getText(text_main, "txt_not_enough_gold"));
    if (auto* icon = getUI()->find("root/icon")) icon->setPicture("icons/rank/icon_gold_2.png");
}

void cDialogConfirmBuyDiamond::goToShop() {
    hide();  // first, so that it doesn't come back with what the shop covers
    cDialogShopItem::open();
    if (auto* shop = find<cDialogShopItem>()) _isGold ? shop->scrollToGold() : shop->scrollToDiamond();
    if (_callBackConfirm) _callBackConfirm();
}
