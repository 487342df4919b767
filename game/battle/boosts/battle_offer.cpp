#include "game/battle/boosts/battle_offer.h"

#include "engine/widgets/text.h"
#include "game/battle/boosts/node_buy_boost.h"
#include "game/battle/game_view.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/node_effects.h"

void BattleOffer::onEnter() {
    constexpr float kGlance = 0.5f;  // a finger that is still busy with the battle closes nothing
    cDialog::onEnter();
    qmxAdReward::showAdBanner();
    if (auto* battle = cGameView::_gameViewInstance) battle->setPause(true, cGameView::Pause::OFFER);
    _txtContinue = getUI()->find<Text>("txtContinue");
    onPress("bg", [this] {
        if (isSeen()) hide();
    });
    if (_txtContinue) {
        cGameUtils::runActionScale(_txtContinue, 0.8f, true, 0.9f);
        _txtContinue->setVisible(false);
        _txtContinue->after(kGlance, "show", [text = _txtContinue] { text->setVisible(true); });
    }
    show();
}

void BattleOffer::onExit() {
    cDialog::onExit();
    if (auto* battle = cGameView::_gameViewInstance) battle->setPause(false, cGameView::Pause::OFFER);
    if (auto callback = _callBackExit) callback();
    if (qmxSDKv2::getRemoteInt("show_banner") == 0) qmxAdReward::hideAdBanner();
}

bool BattleOffer::isSeen() const {
    return !_txtContinue || _txtContinue->isVisible();
}

cNodeBuyBoost* BattleOffer::addOffer(const std::string& path) {
    Node* place = getUI()->find(path);
    if (!place) return nullptr;
    auto* offer = place->obtain<cNodeBuyBoost>();
    offer->_callBackBought = [this] {
        if (auto callback = _callBackBought) callback();
        hide();
    };
    if (place->child("btnBuy")) {
        onPressAlways(path + "/btnBuy", [this, offer] {
            if (isSeen()) offer->buy();
        });
    }
    if (Node* button = place->child("btnAds")) {
        onPressAlways(path + "/btnAds", [this, offer] {
            if (isSeen()) offer->watchAd();
        });
        cSkipAdsAvail::addTo(button);
    }
    return offer;
}
