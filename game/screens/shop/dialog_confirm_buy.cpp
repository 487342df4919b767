#include "game/screens/shop/dialog_confirm_buy.h"

#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/screens/goods/card_looks.h"
#include "game/screens/shop/card_purchase.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

void cDialogConfirmBuy::onEnter() {
    cDialog::onEnter();
    onPress("root/btnConfirm", [this] { confirm(); });
    onPress("root/btnClose", [this] { hide(); });
    onPress("bg", [this] { hide(); });
    show();
}

void cDialogConfirmBuy::setGift(const cUnitContent& reward) {
    constexpr int kLong = 100000;
    Node* row = getUI()->find("root/list_item");
    if (!row) return;
    Node* node = layouts().createNodeWithURL("dialogs/shop/card_purchase.csb");
    auto* card = make<cCardPurchase>();
    node->addComponent(card);
    card->setGift(reward);
    card->setScaleLblValue(reward._amount < kLong ? 1 : 0.85f);
    node->setScale(_cardScale);
    row->addChild(node);
    cUtils::alignCenter(row);
}

void cDialogConfirmBuy::setListGift(const cListUnitContent& rewards) {
    size_t count = rewards._list.size();
    _cardScale = count == 4 ? 0.52f : count == 3 ? 0.7f : 1;
    if (Node* row = getUI()->find("root/list_item"))
        row->setY(row->position().y + row->size().height * (1 - _cardScale) / 2);
    for (const cUnitContent& reward : rewards._list) setGift(reward);
}

void cDialogConfirmBuy::setPrice(const cUnitContent& price) {
    _price = price;
    Node* button = getUI()->find("root/btnConfirm");
    if (!button) return;
    for (auto& face : button->children())
        if (face->name().starts_with("price_")) face->setVisible(false);
    std::string face = "price_" + (price.isIAP() ? "money" : price.getId());
    Node* shown = showPart(button, face);
    if (!shown) return;
    drawPrice(shown, price);
    bool isAffordable = price.isIAP() || price.isCanBuy(1);
    if (auto* label = shown->find<Text>("lblPrice"))
        label->setTextColor(isAffordable ? colours::kWhite : colours::kRed);
}

void cDialogConfirmBuy::confirm() {
    if (!_price.isIAP() && !_price.isCanBuy(1)) return _price.showNotMoney();
    answer();
}

void cDialogConfirmBuy::answer() {
    if (auto buy = _callBackBuy) buy(_price);
    hide();
}
