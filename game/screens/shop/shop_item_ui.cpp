#include "game/screens/shop/shop_item_ui.h"

#include <array>

#include "engine/base/text.h"
#include "engine/widgets/widget.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/goods/chest.h"
#include "game/rules/shop/shop_item.h"
#include "game/screens/goods/card_looks.h"
#include "game/screens/goods/gift_node.h"
#include "game/screens/shop/dialog_confirm_buy.h"
#include "game/screens/shop/shop_reports.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/ui/counting.h"
#include "game/ui/layout_parts.h"

void cShopItemUI::onAdd() {
    if (auto* touch = owner()->find<Widget>("touch")) touch->onClick([this] { buy(); });
    if (Node* badge = owner()->find("touch/price_free/ads_avail")) badge->obtain<cSkipAdsAvail>();
}

void cShopItemUI::load(std::function<cSale()> getSale, const cUnitContent& face) {
    _getSale = std::move(getSale);
    _face = face;
    reload();
}

void cShopItemUI::reload() {
    Node* touch = owner()->find("touch");
    if (!touch || !_getSale) return;
    cSale sale = _getSale();
    bool isOnSale = sale.isOnSale();
    hideParts(touch, {"price_money", "price_diamond", "price_free"});
    for (const char* part : {"frame", "node_value", "lblValue"}) showPart(touch, part, isOnSale);
    showPart(touch, "node_sold_out", !isOnSale);
    if (Node* bonus = touch->child("bonus")) bonus->setVisible(isOnSale && sale.goods._list.size() > 1);
    if (!isOnSale) return showSold(sale);
    showGoods(sale);
    showPrice(sale);
}

// --- What it shows

static std::string frameOf(const cUnitContent& gift) {
    constexpr std::array kFrames{"ui/card.png", "ui/card_rare.png", "ui/card_epic.png",
                                 "ui/card_legendary.png"};
    size_t rarity = size_t(gift.getRarity());
    if (gift.getType() == content_chest) rarity = size_t(cChest(gift.getId()).getRarity());
    if (gift.getType() == content_money)
        rarity = gift.getId() == "gold" ? 3 : gift.getId() == "diamond" ? 1 : 2;
    return kFrames[std::min(rarity, kFrames.size() - 1)];
}

std::string cShopItemUI::getWords(const cUnitContent& gift) {
    if (gift.getType() == content_chest) return cChest(gift.getId()).getName();
    if (gift.getType() == content_chest_army) return cChestArmy(gift).getName();
    if (gift.getType() != content_money) return format("x%d", gift._amount);
    if (!gift._doubled) return cUtils::ConvertDotNumber(gift._amount, ".");
    std::string half = cUtils::ConvertDotNumber(gift._amount / 2, ".");
    return half + " + " + half;
}

void cShopItemUI::showGoods(const cSale& sale) {
    Node* touch = owner()->find("touch");
    const cUnitContent& gift = _face.getIsValid() ? _face : sale.goods._list[0];
    setPartPicture(touch, "frame", frameOf(gift));
    if (Node* value = touch->child("node_value")) value->obtain<cGiftNode>()->loadOnlyGift(gift);
    setPartText(touch, "lblValue", getWords(gift));
    if (sale.goods._list.size() > 1 && touch->child("bonus"))
        setPartText(touch, "bonus/lblNum", format("+%d", sale.goods._list[1]._amount));
}

void cShopItemUI::showPrice(const cSale& sale) {
    Node* touch = owner()->find("touch");
    if (!sale.ad.empty()) return showFree(showPart(touch, "price_free"));
    Node* face = showPart(touch, sale.price.isIAP() ? "price_money" : "price_diamond");
    if (!face) return;
    drawPrice(face, sale.price);
    auto* label = face->find<Text>("lblPrice");
    if (!label) return;
    bool isStoreSilent = sale.price.isIAP() && label->text().empty() && sale.dollars > 0;
    if (isStoreSilent) label->setText(format("$%.2f", sale.dollars));
    if (sale.price.isIAP()) return;
    label->setText(cUtils::ConvertDotNumber(sale.price._amount, "."));
    if (Node* icon = face->child("icon")) centerTogether(face, icon, icon->size().width, label);
}

void cShopItemUI::showFree(Node* face) {
    constexpr float kBadge = 20;
    auto* label = face ? face->find<Text>("lblFree") : nullptr;
    Node* badge = face ? face->child("ads_avail") : nullptr;
    if (label && badge) centerTogether(face, badge, kBadge, label);
}

// What costs an ad comes again with the shop's refresh.
void cShopItemUI::showSold(const cSale& sale) {
    bool isComing = !sale.ad.empty();
    showPart(owner(), "touch/node_sold_out/lblSold", !isComing);
    showPart(owner(), "touch/node_sold_out/lblTimeCountDown", isComing);
    auto* label = owner()->find<Text>("touch/node_sold_out/lblTimeCountDown");
    if (!label || !isComing) return;
    int left = cShopItem::getTimeLeftRefesh();
    label->stopAllActions();
    label->run(TimerCounting::create(float(left), left, 0, TimerCounting::Clock));
}

// --- Selling it

void cShopItemUI::buy() {
    if (_callBackClick && !_callBackClick()) return;
    cSale sale = _getSale ? _getSale() : cSale{};
    if (!sale.isOnSale()) return;
    cSound::playClick();
    auto close = [self = Weak(this), sale] {
        sale.close([self, report = cShopReport(sale)](bool isSold) {
            if (isSold) report.send();
            if (self) self->reload();
        });
    };
    if (!sale.ad.empty() || sale.price.isIAP()) return close();
    auto* dialog = cDialog::createDialog<cDialogConfirmBuy>();
    if (_face.getIsValid())
        dialog->setGift(_face);
    else
        dialog->setListGift(sale.goods);
    dialog->setPrice(sale.price);
    dialog->_callBackBuy = [close](const cUnitContent&) { close(); };
}
