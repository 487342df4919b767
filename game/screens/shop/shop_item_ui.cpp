#include "game/screens/shop/shop_item_ui.h"

#include <array>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/widgets/widget.h"
#include "game/core/event_names.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/goods/chest.h"
#include "game/rules/shop/shop_item.h"
#include "game/screens/goods/card_looks.h"
#include "game/screens/goods/gift_node.h"
#include "game/screens/shop/dialog_chest_info.h"
#include "game/screens/shop/shop_reports.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/needed_part.h"

void cShopItemUI::onAdd() {
    if (auto* touch = owner()->find<Widget>("touch")) touch->onClick([this] { buy(); });
    if (Node* touch = owner()->find("touch")) cSkipAdsAvail::addTo(touch->child("price_free"));
    owner()->listen(event_notify, [this](const Event& event) {
        if (event.text == notify_shop) reload();
    });
    owner()->listen(event_level_up, [this](auto&) { reload(); });  // gold grows with the player
}

void cShopItemUI::load(std::function<cSale()> getSale, const cUnitContent& face) {
    _getSale = std::move(getSale);
    _face = face;
    reload();
}

// Offers have looks of their own.
static void showIfThere(Node* card, const char* part, bool isShown) {
    if (Node* shown = card->child(part)) shown->setVisible(isShown);
}

void cShopItemUI::reload() {
    if (!_getSale) return;
    Node* touch = neededPart(owner(), "touch");
    cSale sale = _getSale();
    bool isOnSale = sale.isOnSale();
    for (const char* face : {"price_money", "price_diamond", "price_free"}) showIfThere(touch, face, false);
    for (const char* part : {"frame", "node_value", "lblValue"}) showIfThere(touch, part, isOnSale);
    showIfThere(touch, "node_sold_out", !isOnSale);
    showIfThere(touch, "bonus", isOnSale && sale.goods._list.size() > 1);
    if (!isOnSale) return showSold(sale);
    showGoods(sale);
    showPrice(sale);
}

// --- What it shows

static std::string frameOf(const cUnitContent& gift) {
    if (gift.getType() == content_chest) return cChest(gift.getId()).getCard();
    if (gift.getType() == content_chest_army) return cChestArmy(gift).getCard();
    if (gift.getType() != content_money) return cardFrame(gift.getRarity());
    return cardFrame(gift.getId() == "gold" ? 3 : gift.getId() == "diamond" ? 1 : 2);
}

std::string cShopItemUI::getWords(const cUnitContent& gift) {
    if (gift.getType() == content_chest) {
        std::string name = cChest(gift.getId()).getName();
        return gift._amount > 1 ? format("%s x%d", name, gift._amount) : name;
    }
    if (gift.getType() == content_chest_army) return cChestArmy(gift).getName();
    if (gift.getType() != content_money) return countText(gift._amount);
    if (!gift._doubled) return cUtils::ConvertDotNumber(gift._amount, ".");
    std::string half = cUtils::ConvertDotNumber(gift._amount / 2, ".");
    return half + " + " + half;
}

void cShopItemUI::showGoods(const cSale& sale) {
    Node* touch = neededPart(owner(), "touch");
    if (!touch->child("node_value")) return;
    const cUnitContent& gift = _face.getIsValid() ? _face : sale.goods._list[0];
    setPartPicture(touch, "frame", frameOf(gift));
    if (Node* value = touch->child("node_value")) value->obtain<cGiftNode>()->loadOnlyGift(gift);
    setPartText(touch, "lblValue", getWords(gift));
    if (sale.goods._list.size() > 1 && touch->child("bonus"))
        setPartText(touch, "bonus/lblNum", format("+%d", sale.goods._list[1]._amount));
}

void cShopItemUI::showPrice(const cSale& sale) {
    Node* touch = neededPart(owner(), "touch");
    showIfThere(touch, "price_free", !sale.ad.empty());
    if (!sale.ad.empty()) return;
    Node* face = showPart(touch, sale.price.isIAP() ? "price_money" : "price_diamond");
    if (!face) return;
    drawPrice(face, sale.price);
    auto* label = face->find<Text>("lblPrice");
    if (!label || sale.price.isIAP()) return;
    label->setText(cUtils::ConvertDotNumber(sale.price._amount, "."));
    if (Node* icon = face->child("icon")) centerTogether(face, icon, icon->size().width, label);
}

// What costs an ad comes again with the shop's refresh.
void cShopItemUI::showSold(const cSale& sale) {
    if (!neededPart(owner(), "touch")->child("node_sold_out")) return;
    bool isComing = !sale.ad.empty();
    showPart(owner(), "touch/node_sold_out/lblSold", !isComing);
    showPart(owner(), "touch/node_sold_out/lblTimeCountDown", isComing);
    auto* label = owner()->find<Text>("touch/node_sold_out/lblTimeCountDown");
    if (label && isComing) Countdown::run(label, &cShopItem::getTimeLeftRefesh);
}

// --- Selling it

void cShopItemUI::buy() {
    if (_callBackClick && !_callBackClick()) return;
    cSale sale = _getSale ? _getSale() : cSale{};
    const cUnitContent& gift = _face.getIsValid() || sale.goods._list.empty() ? _face : sale.goods._list[0];
    bool isRecruits = gift.getType() == content_chest_army, isOnSale = sale.isOnSale();
    if (!isOnSale && !isRecruits) return;
    cSound::playClick();
    if (isRecruits || (gift.getType() == content_chest && !sale.ad.empty()))
        return lookInto(gift, sale, isOnSale);
    if (!sale.ad.empty() || sale.price.isIAP()) return closing(sale)({});
    cDialogChestInfo::ask(sale.goods, sale.price)->_callBackBuy = closing(sale);
}

// Players see what may be in a chest before they pay, and also when there is none for now.
void cShopItemUI::lookInto(const cUnitContent& chest, const cSale& sale, bool isOnSale) {
    auto* dialog = cDialog::createDialog<cDialogChestInfo>();
    dialog->showInfo(chest);
    if (!isOnSale) return dialog->setInfo();
    sale.ad.empty() ? dialog->setPrice(sale.price) : dialog->setPriceAds();
    dialog->_callBackBuy = closing(sale);
}

std::function<void(const cUnitContent&)> cShopItemUI::closing(const cSale& sale) {
    return [self = Weak(this), sale](const cUnitContent&) {
        sale.close([self, report = cShopReport(sale)](bool isSold) {
            if (isSold) report.send();
            if (self) self->reload();
        });
    };
}
