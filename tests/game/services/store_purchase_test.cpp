#include "game/services/store_purchase.h"

#include "game/content/list_unit_content.h"
#include "game/core/game_utils.h"
#include "game/profile/user_profiler.h"
#include "tests/game/game_run.h"

class Store : public GameRun {
protected:
    Store() {
        reachLobby();
        diamonds = player()->getCurDiamond();
    }

    static cUserProfiler* player() { return cSingleton<cUserProfiler>::GetInstance(); }
    int gained() const { return player()->getCurDiamond() - diamonds; }
    void buy() {
        StorePurchase::buy(cUnitContent("money:iap:pack_1"), cListUnitContent("money:diamond:100"),
                           [this] { ++bought; });
    }
    void answer(const std::string& sku) {
        BridgeInbox::deliver("org/qmxSDK/qmxIAP.nativePurchaseSuccess", {sku, std::string("token")});
        wait(0.1);
    }

    int diamonds = 0, bought = 0;
};

TEST_F(Store, GivesWhatWasBoughtOnce) {
    buy();
    EXPECT_EQ(gained(), 0);
    answer("another.product");
    EXPECT_EQ(gained(), 0);
    answer("tabbykeep.diamonds.1");
    answer("tabbykeep.diamonds.1");
    EXPECT_EQ(gained(), 100);
    EXPECT_EQ(bought, 1);
    EXPECT_TRUE(cGameUtils::isShowWaitingNetwork());
    wait(1.5);
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());
}

TEST_F(Store, GivesNothingForAFailedPurchase) {
    buy();
    BridgeInbox::deliver("org/qmxSDK/qmxIAP.nativePurchaseFail", {std::string("cancelled")});
    wait(1.5);
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());
    answer("tabbykeep.diamonds.1");
    EXPECT_EQ(gained(), 0);
}

TEST_F(Store, OwesThePlayerAcrossAReload) {
    buy();
    cGameUtils::reloadGame();
    wait(6);
    answer("tabbykeep.diamonds.1");
    EXPECT_EQ(gained(), 100);
}
