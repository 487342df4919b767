#include "game/screens/shop/shop_ui_items.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "engine/widgets/widget.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/screens.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/reports.h"
#include "game/rules/shop/shop_item.h"
#include "game/screens/goods/card_looks.h"
#include "game/screens/shop/dialog_shop_item.h"
#include "game/screens/shop/shop_item_ui.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/countdown.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/resources_ex.h"

static constexpr int kFirstOfPass = 5;  // the battle pass opens this slot and those behind it

static bool mayBuy(int slot) {
    if (slot < kFirstOfPass || arena().isBattlePass()) return true;
    cSound::playClick();
    Screens::open("pass");
    return false;
}

void cShopUIItems::onAdd() {
    for (int slot = 0; slot < cShopItem::SLOTS; ++slot)
        if (Node* card = owner()->find(format("card/card%d", slot)))
            card->obtain<cShopItemUI>()->_callBackClick = [slot] {
                bool isAllowed = mayBuy(slot);
                if (isAllowed) LobbyLesson::checkDoneTask(TASK_PAGE_USED);
                return isAllowed;
            };
    if (auto* button = owner()->find<Widget>("refesh/btn_refesh")) button->onClick([this] { refresh(); });
    if (Node* badge = owner()->find("refesh/btn_refesh/price_ads/ads_avail")) badge->obtain<cSkipAdsAvail>();
    owner()->listen(event_pass_changed, [this](auto&) { showPass(); });
    owner()->listen(event_notify, [this](const Event& event) {
        if (event.text == notify_shop) loadListItems(false);
    });
    showPass();
    countDown();
    loadListItems(false);
}

void cShopUIItems::showPass() {
    showPart(owner(), "battle_pass", !arena().isBattlePass());
}

void cShopUIItems::countDown() {
    bool isWaiting = cShopItem::getTimeLeftRefesh() > 0;
    auto* label = dynamic_cast<Text*>(owner()->find("refesh/time/lblTimeRemain"));
    showPart(owner(), "refesh/time", isWaiting);
    if (!label || !isWaiting) return;
    Countdown::run(label, &cShopItem::getTimeLeftRefesh, [this] {
        cShopItem::checkFreeShop();
        loadListItems(true);
        countDown();
    });
}

// --- The cards

static constexpr int kFreeSlot = 0;

Node* cShopUIItems::getBtnAdFree() const {
    bool isThere = cShopItem::getSale(kFreeSlot).isOnSale();
    return isThere ? owner()->find(format("card/card%d/touch", kFreeSlot)) : nullptr;
}

void cShopUIItems::setFree() {
    _freeDeal = cShopItem::getSale(kFreeSlot).seller;
}

void cShopUIItems::loadListItems(bool animate) {
    if (animate) _freeDeal.clear();  // there are other deals now
    for (int slot = 0; slot < cShopItem::SLOTS; ++slot) loadCard(slot, animate);
    checkRefeshBtn();
}

static void playReset(Node* card) {
    auto* effect = layouts().createWithURL("nodes/effect_merge.csb");
    effect->setAutoRemoved(0);
    effect->setPosition({card->size().width / 2, card->size().height / 2});
    card->addChild(effect->owner(), 1);
}

void cShopUIItems::loadCard(int slot, bool animate) {
    Node* card = owner()->find(format("card/card%d", slot));
    if (!card) return;
    bool isLocked = cShopItem::getIdShopItem(slot) == -1;
    showPart(card, "touch", !isLocked);
    showPart(card, "available_in", isLocked);
    showPart(card, "btnInfo", false);
    if (isLocked) {
        int stage = cShopItem::getLevelRequire(slot) + 1;
        return setPartText(card, "available_in/lblLocked", format(cText::getText(text_ui, "stage"), stage));
    }
    card->obtain<cShopItemUI>()->load([this, slot] {
        cSale sale = cShopItem::getSale(slot);
        sale.isAdLeftOut = sale.seller == _freeDeal;
        return sale;
    });
    cSale sale = cShopItem::getSale(slot);
    if (!sale.isOnSale()) return;
    if (animate) playReset(card);
    const cUnitContent& gift = sale.goods._list[0];
    if (auto* info = dynamic_cast<Widget*>(showPart(card, "btnInfo", hasDetail(gift))))
        info->onClick([gift] {
            cSound::playClick();
            if (auto* shop = cDialog::find<cDialogShopItem>()) shop->playGiftDetail(gift);
        });
}

// --- Other deals before their time

void cShopUIItems::checkRefeshBtn() {
    Node* button = owner()->find("refesh/btn_refesh");
    if (!button) return;
    int left = cShopItem::MAX_ADS_REFESH - cShopItem::getNumAdsRefesh();
    if (showPart(button, "price_ads", left > 0))
        setPartText(button, "price_ads/lblNum", format("%d/%d", left, cShopItem::MAX_ADS_REFESH));
    if (showPart(button, "price_diamond", left <= 0))
        setPartText(button, "price_diamond/lblPrice", std::to_string(cShopItem::getRefeshPrice()));
}

void cShopUIItems::refresh() {
    cSound::playClick();
    if (cShopItem::getNumAdsRefesh() >= cShopItem::MAX_ADS_REFESH) return refreshForDiamonds();
    cGameUtils::watchAd([self = Weak(this)](bool isSkipped) {
        cShopItem::checkShopRandom(true);
        cShopItem::increaseNumAdsRefesh();
        if (!isSkipped) cGameUtils::trackIAA("ad_reward", "refesh_item_random", "in_app_advertise");
        cGameUtils::afterAd(isSkipped, [self] {
            if (self) self->loadListItems(true);
        });
    });
}

void cShopUIItems::refreshForDiamonds() {
    qmxSDKv2::logEvent("Touch", "RefeshShop;Enter");
    auto* dialog = cDialogConfirm::create();
    cDialog::addToScene(dialog);
    dialog->setText(format(cText::getText(text_main, "txt_confirm_reset_time"), cShopItem::getRefeshPrice()));
    dialog->_callBackConfirm = [self = Weak(this)] {
        if (cShopItem::buyRefeshShop() && self) self->loadListItems(true);
    };
}
