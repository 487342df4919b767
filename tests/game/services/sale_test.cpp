#include "game/rules/shop/sale.h"

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/gear/user_gem.h"
#include "game/rules/goods/chest.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/black_market.h"
#include "game/rules/shop/lobby_special.h"
#include "game/rules/shop/shop_item.h"
#include "game/rules/shop/skip_ads.h"
#include "game/rules/shop/special_offer.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/scene_system.h"
#include "tests/game/game_run.h"

class Sale : public GameRun {
protected:
    Sale() {
        sdk.answer("org/qmxSDK/qmxSDK", "purchaseItem", "(Ljava/lang/String;Ljava/lang/String;)V",
                   BridgeValue());
        reachLobby();
        player().addGold(100);
        _before = player().getCurDiamond();
    }

    static cBlackMarket& market() { return *player().getBlackMarket(); }
    int gained() const { return player().getCurDiamond() - _before; }

    void sell(const std::string& price, const std::string& goods = "money:diamond:100", int slot = 1) {
        std::string seller = format("black_market:%d:%d", market().getGiftIdx(), slot);
        cSale{cUnitContent(price), cListUnitContent(goods), seller}.close(
            [this](bool isSold) { answers += isSold ? "sold " : "not "; });
    }
    void storeSays(const std::string& word, const std::string& what) {
        BridgeInbox::deliver("org/qmxSDK/qmxIAP.nativePurchase" + word, {what});
        wait(0.1);
    }

    void storeIsPaid(const std::string& order, const std::string& sku = "tabbykeep.diamonds.1") {
        BridgeInbox::deliver("org/qmxSDK/qmxIAP.nativePurchaseSuccess",
                             {sku, std::string("token"), std::string("payload"), order});
        wait(0.1);
    }

    std::string answers;

private:
    int _before = 0;
};

TEST_F(Sale, TakesAndGivesInOneStep) {
    int gold = player().getCurGold();
    sell("money:gold:1000000");
    EXPECT_EQ(gained(), 0);
    EXPECT_FALSE(market().isBought(1));
    sell("money:gold:100");
    EXPECT_EQ(player().getCurGold(), gold - 100);
    EXPECT_EQ(gained(), 100);
    EXPECT_TRUE(market().isBought(1));
    EXPECT_EQ(answers, "not sold ");
    EXPECT_TRUE(cDialog::find<cDialogChestClaim>());
}

TEST_F(Sale, DeliversWhatTheStoreWasPaidForOnce) {
    sell("money:iap:pack_1");
    sell("money:iap:pack_2", "money:diamond:1");  // while the first is under way
    EXPECT_EQ(std::count_if(sdk.calls.begin(), sdk.calls.end(),
                            [](auto& call) { return call.starts_with("purchaseItem"); }),
              1);
    storeSays("Success", "tabbykeep.diamonds.2");
    EXPECT_EQ(gained(), 0) << "nobody has ordered it";
    storeSays("Success", "tabbykeep.diamonds.1");
    storeSays("Success", "tabbykeep.diamonds.1");
    EXPECT_EQ(gained(), 100);
    EXPECT_TRUE(market().isBought(1));
    EXPECT_TRUE(cGameUtils::isShowWaitingNetwork());
    EXPECT_EQ(answers, "");
    wait(1.5);
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());
    EXPECT_EQ(answers, "sold ");
    EXPECT_TRUE(cDialog::find<cDialogChestClaim>());
}

TEST_F(Sale, DeliversEachPaymentOnce) {
    sell("money:iap:pack_1");
    for (const char* order : {"A", "A", "B", "A"}) storeIsPaid(order);
    EXPECT_EQ(gained(), 200);
    cGameUtils::reloadGame();
    wait(6);
    storeIsPaid("B");
    EXPECT_EQ(gained(), 200);
}

TEST_F(Sale, BringsDiamondsButNothingElseThatAnotherDeviceHasOrdered) {
    for (int i = 0; i < 2; ++i) storeIsPaid("A", "tabbykeep.diamonds.1");
    storeIsPaid("B", "tabbykeep.cat.knight");  // it may be told at each new installation
    EXPECT_EQ(gained(), 200) << "the shop doubles the first";
}

TEST_F(Sale, BringsDiamondsForASecondPaymentOfWhatCanBeHadOnce) {
    cSale knight{cUnitContent("money:iap:knight_joins"),
                 cListUnitContent("army_unlock:Knight:1|money:diamond:400"), ""};
    for (auto [sale, sku, first, second] : {std::tuple{knight, "tabbykeep.cat.knight", 400, 1200},
                                            {cPvPUser::getPassSale(), "tabbykeep.battlepass", 0, 1200}}) {
        sale.close();
        for (auto [order, diamonds] : {std::pair{"A", first}, {"B", second}, {"B", 0}}) {
            int before = player().getCurDiamond();
            storeIsPaid(std::string(sku) + order, sku);
            EXPECT_EQ(player().getCurDiamond() - before, diamonds) << sku << order;
        }
        wait(1.5);
    }
}

TEST_F(Sale, WaitsForTheStoreWhateverThePlayerPresses) {
    sell("money:iap:pack_1");
    back();
    wait(80);
    EXPECT_TRUE(cGameUtils::isShowWaitingNetwork());
    wait(15);
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork()) << "but not for ever";
    EXPECT_EQ(answers, "not ");

    auto* stage = make<cStage>();
    stage->load(1, 1, cStage::CAMPAIGN, 0);
    cSceneSystem::toBattle(stage);
    wait(8);
    storeIsPaid("late");
    EXPECT_FALSE(cDialog::find<cDialogChestClaim>()) << "nothing covers the battle";
    cSceneSystem::toLobby();
    wait(8);
    EXPECT_EQ(gained(), 100);
    EXPECT_TRUE(cDialog::find<cDialogChestClaim>());
}

TEST_F(Sale, AsksTheStoreForNoMoneyWhenTheOrderOrItsPaymentCannotBeKept) {
    struct FullDisk : StoredSettings {
        FullDisk() : StoredSettings(":memory:") {}
        bool commit() override { return false; }
        bool isRefused() const override { return true; }
    } full;
    auto expectNone = [this] {
        answers.clear();
        sell("money:iap:pack_1");
        wait(0.1);
        Node* warning = Loop::scene()->child("WarningEffect");
        ASSERT_TRUE(warning) << "the player learns that nothing is saved";
        warning->removeFromParent();
        wait(2);
        EXPECT_EQ(answers, "not ");
    };
    std::filesystem::create_directory(Files::get().ownFolder() + "unheard.new");  // which the payment needs
    expectNone();
    Replace<Settings> inPlace(full);
    expectNone();
    EXPECT_TRUE(std::none_of(sdk.calls.begin(), sdk.calls.end(),
                             [](auto& call) { return call.starts_with("purchaseItem"); }));
}

TEST_F(Sale, ReportsWhatTheStoreWasPaidFor) {
    for (int time = 0; time < 2; ++time) {
        cSale{cUnitContent("money:iap:pack_1"), cListUnitContent("money:diamond:100"), "diamond"}.close();
        storeSays("Success", "tabbykeep.diamonds.1");
        wait(1.5);
    }
    storeSays("Success", "tabbykeep.diamonds.1");
    EXPECT_EQ(sdk.count("trackAdjustToken(q2md9k)"), 3);
    EXPECT_EQ(sdk.count("logEvent(first_payment, stage;3)"), 1);
    EXPECT_EQ(sdk.count("logEvent(in_purchase, diamond;pack_1;stage;3;value;1)"), 2);
    EXPECT_EQ(sdk.count("trackRevenue(pack_1, tabbykeep.diamonds.1, USD)"), 2);
    for (const ulo::Json& product : cDataJson::getJson(json_iap).at("android"))
        EXPECT_GT(product.toFloat("dollars"), 0) << product.getKeyName() << " would bring no revenue";
}

TEST_F(Sale, HonoursALateYes) {
    sell("money:iap:pack_1");
    storeSays("Fail", "no connection");
    wait(1.5);
    EXPECT_EQ(answers, "not ");
    EXPECT_EQ(gained(), 0);
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());
    storeSays("Success", "tabbykeep.diamonds.1");
    EXPECT_EQ(gained(), 100);
}

TEST_F(Sale, KeepsThePlayerWaitingWhateverElseIsAnswered) {
    sell("money:iap:pack_1");
    auto& server = *cSingleton<cHttpServer>::GetInstance();
    for (auto ask :
         {+[](cHttpServer& to) { to.autoSave("none", "a"); },
          +[](cHttpServer& to) { to.syncAccount("cat@home.test", "a", ""); },
          +[](cHttpServer& to) { to.getLeaderBoardRanking(); }, +[](cHttpServer& to) { to.startPvP(); },
          +[](cHttpServer& to) { to.requestGiftCode("PURR"); }}) {
        for (bool isAnswered : {false, true}) {
            ask(server);
            isAnswered ? backend.answer("{}") : backend.fail();
            wait(0.1);
            EXPECT_TRUE(cGameUtils::isShowWaitingNetwork()) << backend.requests.back().url;
        }
    }
    storeSays("Fail", "no connection");
    wait(1.5);
    EXPECT_EQ(answers, "not ");
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());
}

TEST_F(Sale, TellsWhatASurpriseWas) {
    cSale sale{cUnitContent("money:iap:pack_1"), cListUnitContent("random:gem:2"), "diamond"};
    cUnitContent given = sale.deliver("tabbykeep.diamonds.1")._list.at(0);
    EXPECT_EQ(given.getType(), content_gem);
    EXPECT_EQ(cUserGem::getNumGem(given.getId()), 2);
}

TEST_F(Sale, DoesNotWaitForAnAnswerOverAReload) {
    sell("money:iap:pack_1");
    cGameUtils::reloadGame();
    wait(6);
    sell("money:iap:pack_2");
    storeSays("Success", "tabbykeep.diamonds.2");
    EXPECT_EQ(gained(), 100);
}

TEST_F(Sale, OutlivesTheGame) {
    sell("money:iap:pack_1");
    cGameUtils::reloadGame();
    wait(0.5);
    storeSays("Success", "tabbykeep.diamonds.1");  // while the logo shows, without the player's data
    wait(6);
    EXPECT_EQ(gained(), 100);

    sell("money:iap:pack_1", "money:diamond:100", 2);
    cDataBase::loadData(cDataBase::getData());
    storeSays("Success", "tabbykeep.diamonds.1");  // to a save that is about to be replaced
    cGameUtils::reloadGame();
    wait(6);
    EXPECT_EQ(gained(), 200);
    cGameUtils::reloadGame();
    wait(6);
    EXPECT_EQ(gained(), 200);
}

TEST_F(Sale, EndsAtOnceWithoutAStore) {
    Sdk none;
    Replace<Bridge> gone(none);
    for (const char* price : {"money:iap:pack_1", "money:iap:unknown"}) {
        sell(price);
        wait(1.5);
        EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());
    }
    EXPECT_EQ(answers, "not not ");
}

// What is there once is sold once, however often the player taps.
TEST_F(Sale, EndsWhereTheGoodsDo) {
    player().addGold(1'000'000);
    player().addDiamond(10'000);
    player().getSkipAds()->addSkipAds(10);
    cShopItem::setFreeChest(true);
    for (const cSale& sale :
         {cShopItem::getSale(0), cShopItem::getSale(1), cChestArmy("army_chest_1").getSale(),
          cSpecialOffer::getSale("castle", "bricklayer"), cSpecialOffer::getSale("cats", "ninja_joins"),
          cSale{{}, cListUnitContent("chest:wooden_chest:1"), "shop_free:chest", "chest_random"}}) {
        answers.clear();
        for (int i = 0; i < 2; ++i) sale.close([this](bool isSold) { answers += isSold ? "sold " : "not "; });
        wait(1.5);
        EXPECT_EQ(answers, "sold not ") << sale.seller;
    }
    EXPECT_EQ(player().getSkipAds()->getNumSkipAds(), 7);

    answers.clear();
    cLobbySpecial::getSale("ninja").close([this](bool isSold) { answers += isSold ? "sold " : "not "; });
    EXPECT_EQ(answers, "not ") << "the player has the cat, and the store isn't asked";
    EXPECT_TRUE(std::ranges::none_of(sdk.calls, [](auto& call) { return call.starts_with("purchaseItem"); }));
}

TEST_F(Sale, CountsWhatIsPaidInTheStoreTowardsVip) {
    cSpecialOffer::getSale("first_payment", "starter").close();
    storeSays("Success", "tabbykeep.starter");
    EXPECT_GE(gained(), 200) << "its chest may bring more";
    EXPECT_EQ(player().getCurVipPoint(), 20);
    EXPECT_TRUE(cSpecialOffer::isBuyedSpecial("starter"));
}
