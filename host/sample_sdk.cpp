#include "host/sample_sdk.h"

#include <cstdio>

SampleSdk::SampleSdk(bool isOnline) {
    answer("org/qmxSDK/qmxSDK", "isNetworkConnected", "()Z", true);
    if (!isOnline) return;
    addAds();
    addStore();
    addAccount();
}

void SampleSdk::addAds() {
    const std::string kAds = "org/qmxSDK/qmxAdReward";
    answer(kAds, "isAdsAvailable", "()Z", true);
    answer(kAds, "showAds", "()V", [=](auto&) {
        std::puts("a video was watched");
        BridgeInbox::deliver(kAds + ".nativeAddRewarded", {1});
        return BridgeValue();
    });
}

void SampleSdk::addStore() {
    answer("org/qmxSDK/qmxSDK", "purchaseItem", "(Ljava/lang/String;Ljava/lang/String;)V",
           [orders = 0](auto& arguments) mutable {
               auto &sku = arguments[0], &payload = arguments[1];
               std::printf("%s was bought, for nothing\n", std::get<std::string>(sku).c_str());
               std::string order = "home_" + std::get<std::string>(payload) + "_" + std::to_string(++orders);
               BridgeInbox::deliver("org/qmxSDK/qmxIAP.nativePurchaseSuccess",
                                    {sku, "token", payload, order});
               return BridgeValue();
           });
}

void SampleSdk::addAccount() {
    const std::string kAccount = "org/qmxSDK/qmxAccount";
    auto sign = [=, this](bool in) {
        return [=, this](auto&) {
            _isSignedIn = in;
            if (in) BridgeInbox::deliver(kAccount + ".nativeGetGoogleAccountSuccess", {});
            return BridgeValue();
        };
    };
    auto tell = [this](const char* text) {
        return [=, this](auto&) { return BridgeValue(std::string(_isSignedIn ? text : "")); };
    };
    answer(kAccount, "loginStatic", "()V", sign(true));
    answer(kAccount, "logOutStatic", "()V", sign(false));
    answer(kAccount, "isLoginStatic", "()Z", [this](auto&) { return BridgeValue(_isSignedIn); });
    answer(kAccount, "getEmailStatic", "()Ljava/lang/String;", tell("player@home.invalid"));
    answer(kAccount, "getTokenStatic", "()Ljava/lang/String;", tell("token"));
}
