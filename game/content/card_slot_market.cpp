#include "game/content/card_slot_market.h"

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/widgets/text.h"
#include "game/content/gift_node.h"
#include "game/content/list_unit_content.h"
#include "game/core/event_names.h"
#include "game/core/game_utils.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/dialogs/shop/dialog_confirm_buy.h"
#include "game/profile/user_profiler.h"
#include "game/rules/black_market.h"
#include "game/rules/quest_daily_system.h"
#include "game/services/store_purchase.h"
#include "game/ui/node_action.h"

void cCardSlotMarket::onAdd() {
    auto* card = cNodeAction::create("dialogs/shop/card_black_market.csb");
    owner()->addComponent(card);
    card->playActionNoLoop("show");
    cNodeAction::playEffect(owner()->find("card/touch/node_num/bg_value"), "nodes/effect_value.csb", "idle");
    owner()->find<Widget>("card/touch")->onClick([this] {
        cSound::playSFX("sounds/mouse_click.mp3");
        if (auto callback = _callBackClick) callback();
        buySlot();
    });
}

void cCardSlotMarket::setGiftId(const std::string& giftText, const std::string& priceText) {
    _gift = giftText;
    _price = priceText;
    Node* card = owner()->find("card/touch");
    bool isSold = _gift.empty();
    card->find("node_sold_out")->setVisible(isSold);
    for (const char* part : {"price_money", "price_crystal", "node_reward", "node_num"})
        card->find(part)->setVisible(!isSold);
    owner()->find("card/btnInfo")->setVisible(!isSold);
    if (isSold) return;

    cUnitContent gift(_gift);
    card->find("node_num")->setVisible(gift._amount > 1);
    card->find<Text>("node_num/lblValue")->setText(format("x%d", gift._amount));
    card->find("node_reward")->obtain<cGiftNode>()->loadOnlyGift(gift);
    showPrice(card, cUnitContent(_price));
    showInfo(gift);
}

void cCardSlotMarket::showPrice(Node* card, const cUnitContent& price) const {
    bool isCrystal = price.getId() == "crystal";
    card->find("price_crystal")->setVisible(isCrystal);
    card->find("price_money")->setVisible(!isCrystal);
    card->find<Text>("price_crystal/lblPrice")->setText(cUtils::ConvertMinimizeNumber(price._amount));
    card->find<Text>("price_money/lblPrice")->setText(price.getPriceIAP());
}

void cCardSlotMarket::showInfo(const cUnitContent& gift) {
    bool hasDetail = gift.isUnitEquip();
    for (int type : {content_material_skill, content_castle_material, content_gem, content_material})
        hasDetail |= gift.getType() == type;
    auto* button = owner()->find<Widget>("card/btnInfo");
    button->setVisible(hasDetail);
    button->onClick([this, gift] {
        cSound::playSFX("sounds/mouse_click.mp3");
        if (auto callback = _callBackDetail) callback(gift);
    });
}

// The slot is sold even when its dialog has been closed meanwhile.
static void markSold(int slot, const Weak<cCardSlotMarket>& card) {
    cSingleton<cUserProfiler>::GetInstance()->getBlackMarket()->setBought(slot);
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("buy_black_market", "", 1);
    if (card) card->setGiftId("", "");
    sendEvent(event_salesman);
}

void cCardSlotMarket::buySlot() {
    if (_gift.empty()) return;
    cUnitContent price(_price);
    if (price.isIAP())
        return StorePurchase::buy(price, cListUnitContent(_gift),
                                  [slot = _slot, card = Weak(this)] { markSold(slot, card); });
    if (!price.isCanBuy(1)) return price.showNotMoney();

    auto* dialog = cDialog::createDialog<cDialogConfirmBuy>();
    dialog->setGift(cUnitContent(_gift));
    dialog->setPrice(price);
    dialog->_callBackBuy = [slot = _slot, card = Weak(this), gift = cUnitContent(_gift)](auto& paid) {
        if (!paid.buyCost(1)) return;
        markSold(slot, card);
        cGameUtils::showAddUnitContent(gift);
    };
}
