#include "game/battle/boosts/node_buy_boost.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/phrases.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/boosts/item_boost.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/reports.h"
#include "game/screens/goods/card_looks.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"

void cNodeBuyBoost::setBoostId(const std::string& id, bool isExtended) {
    _boostId = id;
    _isExtended = isExtended;
    cItemBoost boost(id);
    setPartPicture(owner(), "boost_icon/sprIcon", boost.getIcon());
    setPartText(owner(), "lblTitle", boost.getTitle());
    Node* button = owner()->child("btnBuy");
    if (!button) return;
    drawPrice(button, boost.getPrice());
    if (auto* price = button->find<Text>("lblPrice"); price && !boost.getPrice().isCanBuy(1))
        price->setTextColor(colours::kRed);
}

void cNodeBuyBoost::showGain() {
    cItemBoost boost(_boostId);
    setPartText(owner(), "lblContent", format("+%d%%", boost.getPercent(boost.getCurLevel() + 1)));
    setPartText(owner(), "lblTime", format(translated("+%ds"), boost.getTimeAvail()));
}

void cNodeBuyBoost::buy() {
    if (!cItemBoost(_boostId).buy(_isExtended)) return;
    qmxSDKv2::logEvent("spend_virtual_currency",
                       format("item_name;buy_gold;value;ig_%s;virtual_currency_name;money", _boostId));
    finish();
}

void cNodeBuyBoost::watchAd() {
    auto earned = [self = Weak(this), boost = _boostId, isExtended = _isExtended](bool isSkipped) {
        cBoostSystem::useBoostItem(boost, isExtended);
        if (!isSkipped) cGameUtils::trackIAA("ad_reward", boost + "_ig", "in_app_advertise");
        cGameUtils::afterAdInBattle(isSkipped, [self] {
            if (self) self->finish();
        });
    };
    cGameUtils::watchAd(earned);
}

void cNodeBuyBoost::finish() const {
    if (auto callback = _callBackBought) callback();
}
