#include "game/battle/boosts/dialog_buy_speed.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/battle/game_view.h"
#include "game/core/utils.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/boosts/item_boost.h"
#include "game/screens/goods/card_looks.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/game_utils.h"
#include "game/ui/layout_parts.h"

void cDialogBuySpeed::onEnter() {
    constexpr float kGlance = 0.5f;  // a finger that is still busy with the battle closes nothing
    cDialog::onEnter();
    qmxAdReward::showAdBanner();
    if (auto* battle = cGameView::_gameViewInstance) battle->setPause(true);
    setZ(9999);
    _txtContinue = getUI()->find<Text>("txtContinue");
    onPress("bg", [this] {
        bool isSeen = !_txtContinue || _txtContinue->isVisible();
        if (isSeen && !_isWaitingAd && !cGameUtils::isShowWaitingNetwork()) hide();
    });
    onPressAlways("root/btnAds", [this] { watchAd(); });
    onPressAlways("root/btnBuy", [this] { buy(); });
    cSkipAdsAvail::addTo(getUI()->find("root/btnAds"));
    if (_txtContinue) {
        cGameUtils::runActionScale(_txtContinue, 0.8f, true, 0.9f);
        _txtContinue->setVisible(false);
        _txtContinue->after(kGlance, "show", [text = _txtContinue] { text->setVisible(true); });
    }
    show();
    cUtils::autoAlignment(this);
}

void cDialogBuySpeed::onExit() {
    cDialog::onExit();
    if (auto* battle = cGameView::_gameViewInstance) battle->setPause(false);
    if (auto callback = _callBackExit) callback();
    if (qmxSDKv2::getRemoteInt("show_banner") == 0) qmxAdReward::hideAdBanner();
}

void cDialogBuySpeed::onKeyRelease() {
    if (!_isWaitingAd) cDialog::onKeyRelease();
}

// --- The offer

void cDialogBuySpeed::setBoostId(const std::string& id) {
    constexpr Color kTooDear{255, 159, 146};
    _boostId = id;
    cItemBoost boost(id);
    setPartPicture(getUI(), "root/boost_icon/sprIcon", boost.getIcon());
    setPartText(getUI(), "root/lblTitle", boost.getTitle());
    if (auto* label = getUI()->find<Text>("root/lblContent")) {
        label->setMarkedText(boost.getDesc(0));
        label->setOverflow(Text::Overflow::Shrink);
    }
    Node* button = getUI()->find("root/btnBuy");
    if (!button) return;
    drawPrice(button, boost.getPrice());
    if (auto* price = button->find<Text>("lblPrice"); price && !boost.getPrice().isCanBuy(1))
        price->setTextColor(kTooDear);
}

void cDialogBuySpeed::hideBuy() {
    showPart(getUI(), "root/btnBuy", false);
    if (Node* button = getUI()->find("root/btnAds")) button->setX(0);
}

// --- How it is taken

void cDialogBuySpeed::buy() {
    if (_isWaitingAd) return;
    if (!cItemBoost(_boostId).buy(false)) return;
    qmxSDKv2::logEvent("spend_virtual_currency",
                       format("item_name;buy_gold;value;ig_%s;virtual_currency_name;money", _boostId));
    finish();
}

void cDialogBuySpeed::watchAd() {
    if (_isWaitingAd) return;
    auto earned = [self = Weak(this), boost = _boostId](bool isSkipped) {
        cBoostSystem::useBoostItem(boost, false);
        if (!isSkipped) cGameUtils::trackIAA("ad_reward", boost + "_ig", "in_app_advertise");
        cGameUtils::afterAdInBattle(isSkipped, [self] {
            if (self) self->finish();
        });
    };
    _isWaitingAd = cGameUtils::watchAd(earned, [self = Weak(this)] {
        if (self) self->_isWaitingAd = false;
    });
}

void cDialogBuySpeed::finish() {
    _isWaitingAd = false;
    if (auto callback = _callBackBought) callback();
    hide();
}
