/*
 * Keeps the face of an ad button in step with the player's tickets and the supply of ads. While on
 * stage the component listens for its event, and each event runs reLoad, which works out the whole
 * face anew.
 */
#include "game/content/skip_ads_avail.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/profile/user_profiler.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/skip_ads.h"

cSkipAdsAvail::cSkipAdsAvail() {
    setName(COMPONENT_NAME);
    _eventName = "RefeshSkipAds";
    _eventCallback = [this] { reLoad(); };
}

void cSkipAdsAvail::onEnter() {
    cSingleton<cEventDispatch>::GetInstance()->addEvent(this);
    // Events sent while the button was off stage were missed, so the face is brought up to date
    // here.
    reLoad();
}

void cSkipAdsAvail::onExit() {
    cSingleton<cEventDispatch>::GetInstance()->removeEvent(this);
}

void cSkipAdsAvail::reLoad() {
    int tickets = cSingleton<cUserProfiler>::GetInstance()->getSkipAds()->getNumSkipAds();
    // With 2 tickets the ticket face shows; with none the usual face shows, bright if an ad is
    // ready, else dimmed with "no_ads".
    bool hasTicket = tickets >= 1, canPlay = hasTicket || qmxAdReward::isAdsAvailable();
    owner()->find("root_avail")->setVisible(hasTicket);
    if (auto* count = owner()->find<Text>("root_avail/lblNum")) {
        count->setVisible(!qmxAdReward::_isSkipAds);
        count->setText(format("x%d", tickets));
    }
    Node* usual = owner()->find("root_normal");
    usual->setVisible(!hasTicket);
    cUtils::setBright(usual, canPlay);
    owner()->find("no_ads")->setVisible(!canPlay);
}

void cSkipAdsNode::setNumSkip(int count) {
    owner()->find<Text>("root/lblNum")->setText(format("x%d", count));
}
