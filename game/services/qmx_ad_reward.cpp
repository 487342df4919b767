#include "game/services/qmx_ad_reward.h"

#include "game/services/java_call.h"

static const std::string kClass = "org/qmxSDK/qmxAdReward";

static void callUnlessSkipped(const char* method) {
    if (!qmxAdReward::_isSkipAds) callJava(kClass, method);
}

bool qmxAdReward::isAdsReady() {
    return std::get<bool>(callJava(kClass, "isAdsAvailable", {}, false));
}

void qmxAdReward::refesh() {
    callUnlessSkipped("refesh");
}

void qmxAdReward::showInterstitialAd() {
    if (_isSkipAds) return;
    _isShowedInter = true;
    callJava(kClass, "showInterstitialAd");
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
