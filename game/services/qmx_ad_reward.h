// The SDK's ads. While ads are skipped none is asked for.
#pragma once

#include <functional>

class qmxAdReward {
public:
    // --- Videos that bring a reward. Screens ask for one through cGameUtils::watchAd.
    static bool isAdsReady();
    static void loadAdsReward();
    static void showAds();  // what becomes of it is told to the callbacks
    static void listenToAds();
    static void pay(bool isSkipped);
    // Each runs once at most. A ticket, or the right to skip ads, pays without a video.
    inline static std::function<void(bool isSkipped)> _callBackSuccess;
    inline static std::function<void()> _callBackCloseReward;  // closed, and not paid for so far

    // --- All others
    static void refesh();
    static void showInterstitialAd();
    static void showInterstitialAd2();  // at the second placement
    static bool isAdsInterReady();
    static void isDelayShowInter();  // shows an interstitial, but none soon after one with a reward
    static void showAdInterReward();
    static bool isRewardInterReady();
    static void showAdBanner();
    static void hideAdBanner();
    static bool isNativeAdsReady();
    static void loadNativeAds();
    static void showNativeAds();
    static void hideNativeAds();

    inline static bool _isSkipAds = false;
    inline static int _timeShowInter = 0;       // game time of the last interstitial with a reward
    inline static bool _isShowedInter = false;  // the next return to the game comes from an interstitial
};
