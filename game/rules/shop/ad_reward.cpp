#include "game/rules/shop/ad_reward.h"

#include <utility>

#include "engine/scene/action.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "game/core/text.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/skip_ads.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/colours.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/messages.h"

static cSkipAds& tickets() {
    return *player().getSkipAds();
}

bool cGameUtils::isSkipAds() {
    return qmxAdReward::_isSkipAds || tickets().getNumSkipAds() > 0;
}

bool cGameUtils::isAdRewardAvail() {
    if (isSkipAds() || qmxAdReward::isAdsReady()) return true;
    if (qmxSDKv2::isNetworkConnected()) {
        qmxAdReward::loadAdsReward();
        showRefusal(cText::getText(text_main, "txt_ads_not_avail"));
    } else {
        showWarning(cText::getText(text_main, "txt_wifi_problem"), colours::kRed);
    }
    return false;
}

void cGameUtils::showAdReward() {
    if (!isSkipAds()) return qmxAdReward::showAds();
    if (!qmxAdReward::_isSkipAds) tickets().usingSkipAds();
    qmxAdReward::pay(true);
}

// --- One is asked for at a time: from the tap, under the sign that one has to wait, until its end is known

static constexpr int kAskedTag = 15;

static void endAsking() {
    Loop::scene()->stopActions(kAskedTag);
    cGameUtils::hideWaitingNetwork(WaitsFor::Video);
}

// Whoever waits for the end of a video goes on. What it may still bring will be granted.
static void stopWaiting() {
    if (auto left = std::exchange(qmxAdReward::_callBackCloseReward, {})) left();
}

bool cGameUtils::watchAd(std::function<void(bool)> reward, std::function<void()> left) {
    constexpr float kNoVideo = 15;      // seconds of the game, which stands still while one plays
    constexpr float kSecondTap = 0.6f;  // it would take another ticket
    if (Loop::scene()->isActing(kAskedTag) || !isAdRewardAvail()) return false;
    stopWaiting();
    qmxAdReward::_callBackSuccess = [reward = std::move(reward)](bool isSkipped) {
        if (!isSkipped) endAsking();
        reward(isSkipped);
    };
    qmxAdReward::_callBackCloseReward = [left = std::move(left)] {
        endAsking();
        if (left) left();
    };
    if (isSkipAds()) {
        Loop::scene()->run(act::delay(kSecondTap), kAskedTag);
    } else {
        Loop::scene()->run(act::sequence({act::delay(kNoVideo), act::call(&stopWaiting)}), kAskedTag);
        showWaitingNetwork(WaitsFor::Video);
    }
    showAdReward();
    return true;
}

static void later(float seconds, std::function<void()> show) {
    Loop::scene()->run(act::sequence({act::delay(seconds), act::call([show = std::move(show)] {
                                          cGameUtils::hideWaitingNetwork(WaitsFor::Video);
                                          show();
                                      })}));
}

void cGameUtils::afterAd(bool isSkipped, std::function<void()> show) {
    constexpr float kVideoLeaves = 1;  // seconds
    if (isSkipped) return show();
    showWaitingNetwork(WaitsFor::Video);
    later(kVideoLeaves, std::move(show));
}

void cGameUtils::afterAdInBattle(bool isSkipped, std::function<void()> show) {
    constexpr float kTicketTaken = 0.5f, kVideoLeaves = 2;
    showWaitingNetwork(WaitsFor::Video);
    later(isSkipped ? kTicketTaken : kVideoLeaves, std::move(show));
}

// The first two campaign stages and the arena are fought without one.
bool cGameUtils::keepsBanner(const cStage* stage) {
    if (!stage || qmxSDKv2::getRemoteInt("show_banner") == 0) return false;
    if (stage->getModeGame() == cStage::CAMPAIGN) return stage->getLevel() > 1;
    return stage->getModeGame() != cStage::ARENA;
}
