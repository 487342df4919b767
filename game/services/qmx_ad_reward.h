// The SDK's ads. While ads are skipped none is asked for.
#pragma once

class qmxAdReward {
public:
    static bool isAdsReady();  // one that brings a reward
    static void refesh();
    static void showInterstitialAd();
    static void showAdBanner();
    static void hideAdBanner();
    static bool isNativeAdsReady();
    static void loadNativeAds();
    static void showNativeAds();
    static void hideNativeAds();

    inline static bool _isSkipAds = false;
    inline static bool _isShowedInter = false;  // the next return to the game comes from an interstitial
};
