#include "game/screens/shop/skip_ads_badge.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/skip_ads.h"
#include "game/services/qmx_ad_reward.h"
#include "game/ui/game_utils.h"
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
    constexpr float kWidth = 24, kCount = 18;
    int tickets = cSingleton<cUserProfiler>::GetInstance()->getSkipAds()->getNumSkipAds();
    bool isSkipped = cGameUtils::isSkipAds(), isCounted = isSkipped && !qmxAdReward::_isSkipAds;
    showPart(owner(), "root_avail", isSkipped);
    if (showPart(owner(), "root_avail/lblNum", isCounted))
        setPartText(owner(), "root_avail/lblNum", format("x%d", tickets));
    if (_words) centerTogether(owner()->parent(), owner(), kWidth + (isCounted ? kCount : 0), _words);
    bool isAd = isSkipped || qmxAdReward::isAdsReady();
    showPart(owner(), "no_ads", !isAd);
    if (Node* normal = showPart(owner(), "root_normal", !isSkipped)) cUtils::setBright(normal, isAd);
}

void cSkipAdsNode::setNumSkip(int count) {
    setPartText(owner(), "root/lblNum", format("x%d", count));
}
