#include "game/screens/shop/card_slot_market.h"

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/widgets/widget.h"
#include "game/core/event_names.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/black_market.h"
#include "game/rules/shop/sale.h"
#include "game/screens/goods/card_looks.h"
#include "game/screens/goods/gift_node.h"
#include "game/screens/shop/dialog_black_market.h"
#include "game/screens/shop/dialog_chest_info.h"
#include "game/ui/layout_parts.h"
#include "game/ui/needed_part.h"
#include "game/ui/node_action.h"

static cBlackMarket& market() {
    return *player().getBlackMarket();
}

void cCardSlotMarket::onAdd() {
    auto* card = cNodeAction::create("dialogs/shop/card_black_market.csb");
    owner()->addComponent(card);
    card->playActionNoLoop("show");
    cNodeAction::playEffect(owner()->find("card/touch/node_num/bg_value"), "nodes/effect_value.csb", "idle");
    owner()->listen(event_salesman, [this](auto&) {
        if (market().isBought(_slot)) setGiftId("", "");
    });
    neededPart<Widget>(owner(), "card/touch")->onClick([this] {
        cSound::playClick();
        buySlot();
    });
}

// --- What is on offer

void cCardSlotMarket::setGiftId(const std::string& gift, const std::string& price) {
    _gift = cUnitContent(gift);
    _price = cUnitContent(price);
    Node* touch = neededPart(owner(), "card/touch");
    showPart(touch, "node_sold_out", !_gift.getIsValid());
    hideParts(touch, {"price_money", "price_crystal", "node_reward", "node_num"});
    showPart(owner(), "card/btnInfo", false);
    if (!_gift.getIsValid()) return;
    showGift();
    showPrice();
}

void cCardSlotMarket::showGift() {
    Node* touch = neededPart(owner(), "card/touch");
    drawCardFrame(touch, _gift);
    if (Node* reward = showPart(touch, "node_reward")) reward->obtain<cGiftNode>()->loadOnlyGift(_gift);
    if (showPart(touch, "node_num", _gift._amount > 1))
        setPartText(touch, "node_num/lblValue", countText(_gift._amount));

    auto* info = dynamic_cast<Widget*>(showPart(owner(), "card/btnInfo", hasDetail(_gift)));
    if (!info) return;
    info->setTouchZoneMore({-10, -10, 20, 20});
    info->onClick([gift = _gift] {
        cSound::playClick();
        if (auto* dialog = cDialog::find<cDialogBlackMarket>()) dialog->playGiftDetail(gift);
    });
}

void cCardSlotMarket::showPrice() {
    const char* face = _price.isIAP() ? "card/touch/price_money" : "card/touch/price_crystal";
    if (Node* shown = showPart(owner(), face)) drawPrice(shown, _price);
}

// --- Selling it

void cCardSlotMarket::buySlot() {
    if (!_gift.getIsValid()) return;
    cSale sale{_price, {}, format("black_market:%d:%d", market().getGiftIdx(), _slot)};
    sale.goods._list = {_gift};
    if (_price.isIAP()) return sale.close();
    if (!_price.isCanBuy(1)) return _price.showNotMoney();
    cDialogChestInfo::ask(sale.goods, _price)->_callBackBuy = [sale](const cUnitContent&) { sale.close(); };
}
