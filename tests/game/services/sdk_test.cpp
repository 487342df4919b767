// What the game asks of the maker's SDK, and what it does without.
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/reports.h"
#include "game/rules/shop/skip_ads.h"
#include "game/screens/shop/dialog_special_ads.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "tests/game/game_run.h"

class SdkBridge : public GameRun {
protected:
    SdkBridge() { reachLobby(); }
    static cSkipAds& tickets() { return *player().getSkipAds(); }
};

TEST_F(SdkBridge, RemoteZeroAndSilenceReadAsTheDefault) {
    EXPECT_EQ(qmxSDKv2::getRemoteInt("gift_point_require", 5), 5);
    for (auto [remote, read] : {std::pair{7, 7}, {0, 5}}) {
        sdk.setRemote("gift_point_require", remote);
        EXPECT_EQ(qmxSDKv2::getRemoteInt("gift_point_require", 5), read);
    }
    EXPECT_EQ(qmxSDKv2::getRemoteStr("chest_price", "10"), "10");
    EXPECT_FALSE(qmxSDKv2::isNetworkConnected());
    EXPECT_FALSE(qmxSDKv2::sendEmail("to", "text"));
    sdk.answer("org/qmxSDK/qmxSDK", "sendEmail", "(Ljava/lang/String;Ljava/lang/String;)V", BridgeValue());
    EXPECT_TRUE(qmxSDKv2::sendEmail("to", "text"));
}

TEST_F(SdkBridge, FirstPurchasesAreReportedOnce) {
    for (const char* item : {"gold_1", "gold_2"}) {
        cGameUtils::trackFirstBuyItem(item);
        cGameUtils::trackingFirstPayment();
    }
    EXPECT_EQ(sdk.count("logEvent(first_shop_purchase, value_1;gold_1;value_2;3)"), 1);
    EXPECT_EQ(sdk.count("logEvent(first_shop_purchase, value_1;gold_2;value_2;3)"), 0);
    EXPECT_EQ(sdk.count("logEvent(first_payment, stage;3)"), 1);
}

TEST_F(SdkBridge, AdsPayOnceAndTicketsTakeTheirPlace) {
    std::string paid;
    auto watch = [&] {
        return cGameUtils::watchAd([&](bool isSkipped) { paid += isSkipped ? "ticket " : "video "; },
                                   [&] { paid += "left "; });
    };
    auto videoEnds = [&](int result) {
        BridgeInbox::deliver("org/qmxSDK/qmxAdReward.nativeAddRewarded", {result});
        wait(0.1);
    };
    EXPECT_FALSE(watch()) << "no ad, no network";
    sdk.answer("org/qmxSDK/qmxAdReward", "isAdsAvailable", "()Z", true);
    EXPECT_TRUE(watch());
    EXPECT_TRUE(cGameUtils::isShowWaitingNetwork());
    EXPECT_FALSE(watch()) << "one is on its way";
    for (int result : {2, 1, 1, 0}) videoEnds(result);
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());
    watch();
    for (int result : {0, 1, 1}) videoEnds(result);
    EXPECT_EQ(paid, "video left video ") << "some SDKs tell of the reward last";
    watch();
    wait(16);
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork()) << "the SDK keeps silent";
    EXPECT_EQ(paid, "video left video left ");
    videoEnds(1);
    EXPECT_EQ(paid, "video left video left video ") << "it was only late";

    paid.clear();
    tickets().addSkipAds(2);
    watch();
    EXPECT_FALSE(watch()) << "a second tap takes no second ticket";
    EXPECT_EQ(tickets().getNumSkipAds(), 1);
    wait(1);
    watch();
    EXPECT_EQ(tickets().getNumSkipAds(), 0);
    wait(1);
    tickets().addSkipAds(1);
    tickets().setSkipAllAds(true);
    watch();
    EXPECT_EQ(paid, "ticket ticket ticket ");
    EXPECT_EQ(tickets().getNumSkipAds(), 1);
    EXPECT_EQ(sdk.count("showAds()"), 3);
}

TEST_F(SdkBridge, InterstitialWaitsAfterOneWithAReward) {
    sdk.answer("org/qmxSDK/qmxAdReward", "isAdsInterReady", "()Z", true);
    sdk.calls.clear();
    qmxAdReward::showAdInterReward();
    for (auto [later, shown] : {std::pair{40, 0}, {1, 1}}) {
        Clock::setUnixTime(double(Clock::unixTime()) + later);
        qmxAdReward::isDelayShowInter();
        EXPECT_EQ(sdk.count("showInterstitialAd()"), shown);
        EXPECT_EQ(qmxAdReward::_isShowedInter, shown == 1);
    }
}

TEST_F(SdkBridge, TicketsAreOfferedForSomeHoursUntilTheyAreBought) {
    constexpr int kDay = 86400;
    auto later = [](int seconds) {
        Clock::setUnixTime(double(Clock::unixTime()) + seconds);
        tickets().checkSpecialOffer();
        return tickets().getTimeSpecialOfferLeft();
    };
    EXPECT_EQ(later(0), 0) << "not ready for it";
    cDataBase::getTable(db_user)->setInt("user_level", 4);
    EXPECT_EQ(later(0), kDay);
    EXPECT_EQ(later(100), kDay - 100);
    EXPECT_EQ(later(kDay), kDay) << "once more";
    EXPECT_EQ(later(-10 * kDay), kDay) << "the clock was wrong";

    sdk.answer("org/qmxSDK/qmxSDK", "purchaseItem", "(Ljava/lang/String;Ljava/lang/String;)V", BridgeValue());
    sendEvent(event_notify, notify_shop);
    click(ui(), "node_special_ads/ic_star");
    auto* dialog = cDialog::find<cDialogSpecialAds>();
    ASSERT_TRUE(dialog);
    wait(1);
    EXPECT_EQ(dialog->getUI()->find<Text>("root/skip_ads/root/lblNum")->text(), "x45");
    click(dialog->getUI(), "root/btnConfirm");
    BridgeInbox::deliver("org/qmxSDK/qmxIAP.nativePurchaseSuccess", {"tabbykeep.skipads"});
    wait(2);
    EXPECT_EQ(tickets().getNumSkipAds(), 45);
    EXPECT_FALSE(ui()->find("node_special_ads")->isVisible());
    EXPECT_EQ(later(2 * kDay), -1);
}
