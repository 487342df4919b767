#include "game/screens/season/event_season_node.h"

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/widgets/text.h"
#include "engine/widgets/widget.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/season/event_season.h"
#include "game/rules/shop/sale.h"
#include "game/screens/goods/card_looks.h"
#include "game/screens/goods/raid_gift_node.h"
#include "game/screens/season/dialog_event_season.h"
#include "game/screens/shop/dialog_confirm_buy.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/colours.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"
#include "game/ui/widget_touch_state.h"

static int owned(const cUnitContent& material) {
    return cSingleton<cEventSeason>::GetInstance()->getMaterial(material.getId());
}

// The cards are made anew, this one too.
static void changed() {
    if (auto* page = cDialog::find<cDialogEventSeason>()) page->loadListEvent();
    sendEvent(event_season_day);
}

cEventSeasonNode* cEventSeasonNode::createNode(Ref<cEventSeasonObj> gift) {
    auto* card = make<cEventSeasonNode>(std::move(gift));
    layouts().createOnlyNodeWithURL("dialogs/raid/event_node.csb")->addComponent(card);
    return card;
}

void cEventSeasonNode::onAdd() {
    cNodeAction::playEffect(owner()->find("icon_time"), "nodes/sand_watch.csb", "rotation");
    cNodeAction::playEffect(owner()->find("claim_effect"), "nodes/button_claim.csb", "idle");
    if (Node* gift = owner()->find("node_gift")) gift->obtain<cRaidGiftNode2>()->addEffectShop();
    if (auto* button = owner()->find<Widget>("claim")) {
        auto* bounce = make<cWidgetTouchState>();
        if (Node* gift = owner()->find("node_gift")) bounce->setRootEffect(gift);
        button->addComponent(bounce);
        button->setSwallowing(false);
        button->onClick([this] { claim(); });
    }
    loadStats();
}

// --- What it shows

void cEventSeasonNode::loadStats() {
    countDown();
    int slot = 0;
    for (const std::string& material : _gift->getMaterialRequire())
        showMaterial(slot++, cUnitContent(material));
    int left = _gift->getNumLimitGift();
    if (showPart(owner(), "bg_value", left > 1)) setPartText(owner(), "bg_value/lblNum", format("x%d", left));
    showGift();
    showPart(owner(), "claim_effect", _gift->isCanClaim());
}

void cEventSeasonNode::countDown() {
    constexpr int kSoon = 4 * 3600;
    auto* label = owner()->find<Text>("lblProgress");
    if (!label) return;
    if (_gift->getTimeEventLeft() < kSoon) label->setTextColor(colours::kRed);
    auto over = [this, label] {
        label->setText(cText::getText(text_main, "txt_ended"));
        showPart(owner(), "icon_time", false);
    };
    Countdown::run(
        label, [gift = _gift] { return gift->getTimeEventLeft(); }, over,
        cText::getText(text_main, "txt_end_in"));
}

void cEventSeasonNode::showMaterial(int slot, const cUnitContent& material) {
    Node* place = showPart(owner(), format("slot_%d", slot), material._amount > 0);
    if (!place) return;
    int has = owned(material);
    bool isMissing = has < material._amount;
    showPart(place, "btn_add", isMissing);
    setPartPicture(place, "item/spr_item", material.getIconUrl());
    setPartPicture(place, "border", material.getBorderIcon());
    if (auto* label = place->find<Text>("item/lblNum"))
        label->setMarkedText(
            format("%s%d#FFFFFF#/%d", isMissing ? "#FF0000#" : "#00FF00#", has, material._amount));
    auto* touch = dynamic_cast<Widget*>(showPart(place, "touch", isMissing));
    if (!touch) return;
    touch->setSwallowing(false);
    touch->onClick([this, material] { buyMissing(material); });
}

void cEventSeasonNode::showGift() {
    cUnitContent gift = _gift->getGift();
    if (Node* place = owner()->find("node_gift")) place->obtain<cRaidGiftNode2>()->loadGift(gift);
    auto* info = dynamic_cast<Widget*>(showPart(owner(), "btnInfo", hasDetail(gift)));
    if (!info) return;
    info->setTouchZoneMore({-10, -10, 20, 20});
    info->onClick([gift] {
        cSound::playClick();
        if (auto* page = cDialog::find<cDialogEventSeason>()) page->playGiftDetail(gift);
    });
}

// --- What the player does

void cEventSeasonNode::buyMissing(const cUnitContent& material) {
    int missing = material._amount - owned(material);
    if (missing < 1 || !_gift->isOpen()) return;
    cSound::playClick();
    cUnitContent bought("event_material", material.getId(), missing);
    cSale sale{bought.getPrice(), {}, "buy_event:" + _gift->getEventId()};
    sale.goods._list = {bought};
    auto* question = cDialog::createDialog<cDialogConfirmBuy>();
    question->setGift(bought);
    question->setPrice(sale.price);
    question->_callBackBuy = [sale, id = material.getId()](const cUnitContent&) {
        sale.close([id](bool isSold) {
            if (!isSold) return;
            qmxSDKv2::logEvent("spend_virtual_currency",
                               format("item_name;buy_event;item_buy;%s;virtual_currency_name;diamond", id));
            changed();
        });
    };
}

void cEventSeasonNode::claim() {
    cSound::playClick();
    if (_gift->claimEvent()) changed();
}
