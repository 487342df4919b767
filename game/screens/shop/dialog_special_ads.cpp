#include "game/screens/shop/dialog_special_ads.h"

#include <algorithm>

#include "game/core/text.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/skip_ads.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/ui/layout_parts.h"

void cDialogSpecialAds::onEnter() {
    cDialog::onEnter();
    setAround({.banner = true});
    cSale sale = cSkipAds::getSale();
    auto tickets = std::ranges::find(sale.goods._list, "pass_ads", &cUnitContent::getId);
    Node* count = getUI()->find("root/skip_ads");
    if (count && tickets != sale.goods._list.end()) {
        auto* label = make<cSkipAdsNode>();
        count->addComponent(label);
        label->setNumSkip(tickets->_amount);
    }
    setPartText(getUI(), "root/lblEndIn", cText::getText(text_ui, "txt_hot_deal"));
    setPartText(getUI(), "root/btnConfirm/lblPrice", sale.price.getPriceIAP());
    onPress("root/btnClose", [this] { hide(); });
    onPressAlways("root/btnConfirm", [this] { buy(); });
    show();
}

void cDialogSpecialAds::buy() {
    cSkipAds::getSale().close([self = Weak(this)](bool) {
        if (self) self->hide();
    });
}
