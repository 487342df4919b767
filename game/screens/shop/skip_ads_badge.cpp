#include "game/screens/shop/skip_ads_badge.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/skip_ads.h"
#include "game/services/qmx_ad_reward.h"
#include "game/ui/layout_parts.h"

cSkipAdsAvail::cSkipAdsAvail() {
    setName(COMPONENT_NAME);
    _eventName = "RefeshSkipAds";
    _eventCallback = [this] { reLoad(); };
}

void cSkipAdsAvail::addTo(Node* button) {
    Node* badge = button ? button->find("ads_avail") : nullptr;
    if (!badge) return;
    auto* looks = make<cSkipAdsAvail>();
    looks->_words = button->find<Text>("lblFree");
    badge->addComponent(looks);
}

void cSkipAdsAvail::onEnter() {
    cSingleton<cEventDispatch>::GetInstance()->addEvent(this);
    reLoad();
}

void cSkipAdsAvail::onExit() {
    cSingleton<cEventDispatch>::GetInstance()->removeEvent(this);
}

void cSkipAdsAvail::reLoad() {
    int tickets = cSingleton<cUserProfiler>::GetInstance()->getSkipAds()->getNumSkipAds();
    if (showPart(owner(), "root_avail", tickets > 0)) {
        setPartText(owner(), "root_avail/lblNum", format("x%d", tickets));
        showPart(owner(), "root_avail/lblNum", !qmxAdReward::_isSkipAds);
    }
    constexpr float kWidth = 24, kCount = 18;
    bool isCounted = tickets > 0 && !qmxAdReward::_isSkipAds;
    if (_words) centerTogether(owner()->parent(), owner(), kWidth + (isCounted ? kCount : 0), _words);
    bool isAd = tickets > 0 || qmxAdReward::isAdsReady();
    showPart(owner(), "no_ads", !isAd);
    if (Node* normal = showPart(owner(), "root_normal", tickets <= 0)) cUtils::setBright(normal, isAd);
}

void cSkipAdsNode::setNumSkip(int count) {
    setPartText(owner(), "root/lblNum", format("x%d", count));
}
