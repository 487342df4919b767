#include "game/screens/shop/special_offer_node.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/data_json.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/goods/chest.h"
#include "game/rules/shop/special_offer.h"
#include "game/screens/goods/card_looks.h"
#include "game/screens/goods/gift_node.h"
#include "game/screens/shop/dialog_buy_cat_2.h"
#include "game/screens/shop/dialog_chest_info.h"
#include "game/screens/shop/shop_item_ui.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

static const ulo::Json& recordOf(const std::string& group, const std::string& offerId) {
    return cDataJson::getJson(json_special_offer).at(group).at(offerId);
}

Node* cSpecialOfferNode::createNode(const std::string& group, const std::string& offerId) {
    Node* card = layouts().createNodeWithURL(
        format("dialogs/shop/special_offers/%s.csb", recordOf(group, offerId).toString("ui")));
    card->obtain<cSpecialOfferNode>()->setUI(group, offerId);
    return card;
}

void cSpecialOfferNode::setUI(const std::string& group, const std::string& offerId) {
    _group = group;
    _offerId = offerId;
    _card = owner()->obtain<cShopItemUI>();
    _card->_callBackClick = [this] { return !openPage(); };
    _card->load([=] { return cSpecialOffer::getSale(group, offerId); });

    cListUnitContent gifts(recordOf(group, offerId).toString("value"));
    bool isArmy = !gifts._list.empty() && gifts._list[0].getType() == content_army_unlock;
    if (isArmy) showArmy(gifts._list[0].getId());
    showGifts(gifts, isArmy);
    showContents();
    countDown();
}

// --- What it shows

static Node* partOf(const Component* offer, const std::string& name) {
    Node* root = offer->owner()->find("touch/root");
    return root ? root->child(name) : nullptr;
}

void cSpecialOfferNode::showArmy(const std::string& id) {
    const cArmyData* army = armies().getArmy(id);
    Node* place = partOf(this, "node_purr");
    if (!army || !place) return;
    place->addChild(army->getAnim(5));
    setPartText(owner(), "touch/root/lblName", army->getName());
    const cUnitContent& regular = army->getPrice();
    Node* price = partOf(this, "price");
    if (!price) return;
    price->setVisible(regular.getIsValid());
    drawPrice(price, regular);
}

// Names of chests need room: the others move together.
void cSpecialOfferNode::showGifts(const cListUnitContent& gifts, size_t first) {
    constexpr float kNumber = 52, kName = 84;
    Node* row = partOf(this, "gifts");
    if (!row) return;
    float x = 0;
    for (size_t i = 0; i < row->children().size(); ++i) {
        Node* cell = row->children()[i];
        bool isUsed = first + i < gifts._list.size();
        cell->setVisible(isUsed);
        if (!isUsed) continue;
        const cUnitContent& gift = gifts._list[first + i];
        bool isChest = gift.getType() == content_chest;
        float width = isChest ? kName : kNumber;
        cell->setX(x + width / 2);
        x += width;
        if (Node* icon = cell->child("icon")) icon->obtain<cGiftNode>()->loadOnlyGift(gift);
        showPart(cell, "lblNum", !isChest);
        showPart(cell, "lblName", isChest);
        setPartText(cell, isChest ? "lblName" : "lblNum", cShopItemUI::getWords(gift));
    }
}

// A chest that is sold alone is open already.
void cSpecialOfferNode::showContents() {
    Node* bonus = partOf(this, "gift_bonus");
    auto goods = cSpecialOffer::getSale(_group, _offerId).goods._list;
    if (!bonus || goods.size() < 2) return;
    auto gold = std::ranges::find(goods, "gold", &cUnitContent::getId);
    if (gold != goods.end()) setPartText(bonus, "lblGold", cUtils::ConvertMinimizeNumber(gold->_amount));
    setPartText(bonus, "lblPercent", format("+%d", int(goods.size()) - int(gold != goods.end())));
}

void cSpecialOfferNode::countDown() {
    auto* label = dynamic_cast<Text*>(owner()->find("touch/root/time/lblTimeRemain"));
    if (!label) return;
    auto left = [id = _offerId] {
        return std::max(0, cSpecialOffer::getTimeAvail(id) - cUtils::getCurTime());
    };
    auto end = [label] { label->setText(cText::getText(text_main, "txt_ended")); };
    Countdown::run(label, left, end);
    if (left() == 0) end();
}

// --- Selling it

// Cats have a page of their own, and so have open chests. What costs real money goes to the store at once.
bool cSpecialOfferNode::openPage() {
    cSale sale = cSpecialOffer::getSale(_group, _offerId);
    if (sale.price.isIAP() || !sale.isOnSale()) return false;
    if (!sale.price.isCanBuy(1)) {
        sale.price.showNotMoney();
        return true;
    }
    const cUnitContent first = cListUnitContent(recordOf(_group, _offerId).toString("value"))._list[0];
    if (first.getType() == content_army_unlock) {
        cSound::playClick();
        auto* page = cDialog::createDialog<cDialogBuyCat2>();
        page->setArmyId(first.getId());
        page->setPrice(sale.price);
        page->setTimeLeft(cSpecialOffer::getTimeAvail(_offerId));
        page->_callBackBuy = _card->closing(sale);
        return true;
    }
    if (!partOf(this, "gift_bonus")) return false;
    cSound::playClick();
    auto* chest = cDialog::createDialog<cDialogChestInfo2>();
    chest->setGifts(first, sale.goods);
    chest->setPrice(sale.price);
    chest->_callBackBuy = _card->closing(sale);
    return true;
}
