/*
 * Shows goods and a price, and passes a confirmed purchase on to the opener. The opener adds the
 * goods and sets the price before the player can confirm; no money is taken here.
 */
#include "game/dialogs/shop/dialog_confirm_buy.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/content/card_purchase.h"
#include "game/core/utils.h"
#include "game/ui/resources_ex.h"

void cDialogConfirmBuy::onEnter() {
    cDialog::onEnter();
    setZ(9999);
    onPress("root/btnClose", [this] { hide(); });
    onPress("root/btnConfirm", [this] { confirm(); });
    show();
    cUtils::autoAlignment(this);
}

void cDialogConfirmBuy::setGift(const cUnitContent& gift) {
    constexpr int kLongNumber = 100'000;
    Node* row = getUI()->find("root/list_item");
    if (!row) return;
    Node* card = cSingleton<cResourcesEx>::GetInstance()->createNodeWithURL("dialogs/shop/card_purchase.csb");
    // Each call adds a card and centres the row again. Amounts from 100,000 up are drawn at 0.85
    // of the size, to fit the card.
    auto* content = card->obtain<cCardPurchase>();
    content->setGift(gift);
    content->setScaleLblValue(gift._amount < kLongNumber ? 1 : 0.85f);
    row->addChild(card);
    cUtils::alignCenter(row, 0);
}

void cDialogConfirmBuy::setPrice(const cUnitContent& price) {
    _price = price;
    // The button holds one face for each currency, and the one whose name equals the price's id is
    // shown. Another id hides all three.
    for (const char* currency : {"diamond", "crystal", "gold"}) {
        Node* face = getUI()->find(format("root/btnConfirm/price_%s", currency));
        if (!face) continue;
        face->setVisible(price.getId() == currency);
        if (auto* label = face->find<Text>("lblPrice"))
            label->setText(cUtils::ConvertMinimizeNumber(price._amount));
    }
}

void cDialogConfirmBuy::confirm() {
    // A player who cannot pay is told so, and the dialog stays open.
    if (!_price.isCanBuy(1)) return _price.showNotMoney();
    if (auto callback = _callBackBuy) callback(_price);
    hide();
}
