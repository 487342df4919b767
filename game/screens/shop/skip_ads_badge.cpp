#include "game/screens/shop/skip_ads_badge.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/skip_ads.h"
#include "game/services/qmx_ad_reward.h"
#include "game/ui/layout_parts.h"

cSkipAdsAvail::cSkipAdsAvail() {
    setName(COMPONENT_NAME);
    _eventName = "RefeshSkipAds";
    _eventCallback = [this] { reLoad(); };
}

void cSkipAdsAvail::addTo(Node* button) {
    if (Node* badge = button ? button->find("ads_avail") : nullptr) badge->obtain<cSkipAdsAvail>();
}

void cSkipAdsAvail::onAdd() {
    owner()->listen(event_pass_changed, [this](auto&) { reLoad(); });
}

void cSkipAdsAvail::onEnter() {
    cSingleton<cEventDispatch>::GetInstance()->addEvent(this);
    reLoad();
}

void cSkipAdsAvail::onExit() {
    cSingleton<cEventDispatch>::GetInstance()->removeEvent(this);
}

void cSkipAdsAvail::reLoad() {
    constexpr int kWidth = 24, kCount = 6;
    int tickets = player().getSkipAds()->getNumSkipAds();
    bool isSkipped = cGameUtils::isSkipAds(), isCounted = isSkipped && !qmxAdReward::_isSkipAds;
    showPart(owner(), "root_avail", isSkipped);
    if (showPart(owner(), "root_avail/lblNum", isCounted))
        setPartText(owner(), "root_avail/lblNum", format("x%d", tickets));
    moveToMiddle(isCounted ? kWidth + kCount : kWidth);
    bool isAd = isSkipped || qmxAdReward::isAdsReady();
    showPart(owner(), "no_ads", !isAd);
    if (Node* normal = showPart(owner(), "root_normal", !isSkipped)) cUtils::setBright(normal, isAd);
}

void cSkipAdsAvail::moveToMiddle(int width) {
    Node* button = owner()->parent();
    if (auto* words = button ? dynamic_cast<Text*>(button->child("lblFree")) : nullptr)
        centerTogether(button, owner(), float(width), words);
}

void cSkipAdsNode::setNumSkip(int count) {
    setPartText(owner(), "root/lblNum", format("x%d", count));
}
