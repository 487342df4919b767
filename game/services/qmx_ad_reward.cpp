#include "game/services/qmx_ad_reward.h"

#include <cstdlib>
#include <utility>

#include "engine/scene/event.h"
#include "engine/services/bridge.h"
#include "game/core/event_dispatch.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/services/java_call.h"

static const std::string kClass = "org/qmxSDK/qmxAdReward";

static void callUnlessSkipped(const char* method) {
    if (!qmxAdReward::_isSkipAds) callJava(kClass, method);
}

bool qmxAdReward::isAdsReady() {
    return std::get<bool>(callJava(kClass, "isAdsAvailable", {}, false));
}

void qmxAdReward::loadAdsReward() {
    callUnlessSkipped("loadCallAdmobRewardedVideoAd");
}

void qmxAdReward::showAds() {
    callJava(kClass, "showAds");
}

void qmxAdReward::pay(bool isSkipped) {
    _callBackCloseReward = {};
    if (auto reward = std::exchange(_callBackSuccess, {})) reward(isSkipped);
}

static void videoEnded(int result) {
    constexpr int kClosed = 0, kWatched = 1;
    if (result == kWatched) {
        sendEvent(event_ad_rewarded);
        qmxAdReward::pay(false);
    } else if (result == kClosed) {  // some ad networks tell of the reward only after it
        if (auto left = std::exchange(qmxAdReward::_callBackCloseReward, {})) left();
    }
}

void qmxAdReward::listenToAds() {
    auto numberOf = [](const BridgeInbox::Arguments& arguments) {
        auto* number = arguments.empty() ? nullptr : std::get_if<int32_t>(&arguments[0]);
        return number ? *number : -1;
    };
    BridgeInbox::listen(kClass + ".nativeAddRewarded",
                        [numberOf](auto& arguments) { videoEnded(numberOf(arguments)); });
    BridgeInbox::listen(kClass + ".nativeAdRewardChange", [numberOf](auto& arguments) {
        if (numberOf(arguments) == 1) cSingleton<cEventDispatch>::GetInstance()->dispatch("RefeshSkipAds");
    });
}

void qmxAdReward::refesh() {
    callUnlessSkipped("refesh");
}

static void showInterstitial(const char* method) {
    if (qmxAdReward::_isSkipAds) return;
    qmxAdReward::_isShowedInter = qmxAdReward::isAdsInterReady();
    callJava(kClass, method);
}

void qmxAdReward::showInterstitialAd() {
    showInterstitial("showInterstitialAd");
}

void qmxAdReward::showInterstitialAd2() {
    showInterstitial("showInterstitialAd2");
}

bool qmxAdReward::isAdsInterReady() {
    return std::get<bool>(callJava(kClass, "isAdsInterReady", {}, false));
}

void qmxAdReward::isDelayShowInter() {
    constexpr int kPause = 41;  // seconds
    if (std::abs(cUtils::getCurTime() - _timeShowInter) >= kPause) showInterstitialAd();
}

void qmxAdReward::showAdInterReward() {
    _timeShowInter = cUtils::getCurTime();
    callUnlessSkipped("ShowRewardInter");
}

bool qmxAdReward::isRewardInterReady() {
    return !_isSkipAds && std::get<bool>(callJava(kClass, "isRewardInterReady", {}, false));
}

void qmxAdReward::showAdBanner() {
    callUnlessSkipped("showAdMobBanner");
}

void qmxAdReward::hideAdBanner() {
    callJava(kClass, "hideAdMobBanner");
}

bool qmxAdReward::isNativeAdsReady() {
    return !_isSkipAds && std::get<bool>(callJava(kClass, "isNativeAdsReady", {}, false));
}

void qmxAdReward::loadNativeAds() {
    callUnlessSkipped("loadNativeAds");
}

void qmxAdReward::showNativeAds() {
    callUnlessSkipped("showNativeAds");
}

void qmxAdReward::hideNativeAds() {
    callJava(kClass, "hideNativeAds");
}
