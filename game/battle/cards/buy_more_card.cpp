#include "game/battle/cards/buy_more_card.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/battle/game_view.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/reports.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/services/attribution.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/needed_part.h"
#include "game/ui/node_action.h"
#include "game/ui/node_effects.h"

void cBuyMoreCard::onAdd() {
    _root = neededPart(owner(), "root");
    _touch = neededPart<Widget>(owner(), "touch");
    _touch->onClick([this] { buySlot(); });
    if (Node* badge = _root->find("ads_avail")) badge->obtain<cSkipAdsAvail>();
    setPartText(_root, "lblValue", format("x%d", CardSale::getCards()));
    hideParts(_root, {"lblEmpty", "lblAdsFree", "ads_avail"});
    owner()->setVisible(false);
}

// --- What it asks for

void cBuyMoreCard::setVisible(bool visible) {
    if (visible) updatePrice();
    owner()->setVisible(visible);
}

void cBuyMoreCard::updatePrice() {
    int price = _sale.getPrice();
    Node* face = neededPart(_root, "bg_price/price_diamond");
    showPart(face, "icon_price", price > 0);
    auto* label = neededPart<Text>(face, "lblPrice");
    label->setX(price > 0 ? 17 : 6);
    label->setText(price > 0 ? std::to_string(price) : cText::getText(text_ui, "free"));
    label->setTextColor(player().isGoldAvail(price) ? colours::kWhite : colours::kRed);
}

void cBuyMoreCard::setSlotAds() {
    for (const char* name : {"lblAdsFree", "ads_avail"}) showPart(_root, name);
    hideParts(_root, {"bg_price"});
    _touch->onClick([this] { watchAd(); });
}

void cBuyMoreCard::setNoneBuy() {
    hideParts(_root, {"ic_card", "lblAdsFree", "lblValue", "bg_price", "ads_avail"});
    showPart(_root, "lblEmpty");
    _touch->setVisible(false);
}

// --- For gold

bool cBuyMoreCard::buySlot() {
    int price = _sale.getPrice();
    if (!_sale.buy()) return false;
    if (price > 0) showPaid(price);
    cSound::playSFX("sounds/upgrade.mp3");
    _callBackBuy(CardSale::getCards());
    return true;
}

void cBuyMoreCard::showPaid(int price) {
    Node* screen = battle().getNodeUI();
    auto* change = cGameUtils::createDiamondEffect(-price, "gold");
    change->setScale(0.75f);
    change->setPosition(screen->toNode(_touch->worldPosition() + Vec2{25, 50}));
    change->addToParent(screen);
}

// --- For an ad, while the battle waits

void cBuyMoreCard::watchAd() {
    auto goOn = [self = Weak(this)] {
        if (!self) return false;
        battle().setPause(false, cGameView::Pause::AD);
        return true;
    };
    auto earned = [self = Weak(this), goOn](bool isSkipped) {
        if (self) battle().setPause(true, cGameView::Pause::AD);  // it may have gone on already
        if (!isSkipped) {
            qmxAppflyer::trackEvent("in_app_advertise", "ad_reward", "more_card");
            cGameUtils::trackIAA("ad_reward", "more_card", "in_app_advertise");
        }
        cGameUtils::afterAdInBattle(isSkipped, [self, goOn] {
            if (goOn()) self->_callBackBuy(CardSale::getCards());
        });
    };
    if (!cGameUtils::watchAd(earned, goOn)) return;
    cSound::playSFX("sounds/upgrade.mp3");
    battle().setPause(true, cGameView::Pause::AD);
}
