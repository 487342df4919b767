#include "game/rules/shop/shop_item.h"

#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/shop/sale.h"
#include "tests/game/rules/player.h"

class Shop : public Player {
protected:
    Shop() {
        table("triggers", R"({"feature_unlock": {"shop": {"state_unlock": 2}}})");
        table("game_init", R"({"time_refesh_shop": 24, "buy_refresh": {"price": 15}})");
        army("Tiger", R"("unlocked": "location:-:50", "talents": {"roar": {}})");
        table("shop", R"({"shop_random": [
            [{"stage": "location:1:0", "value": "money:gold:100|50+2^1", "price": "free"}],
            [{"stage": "location:1:3", "value": "money:gold:7", "price": "money:diamond:0.5"}],
            [{"stage": "location:1:0", "value": "material_skill:roar:1", "price": "money:gold:1"},
             {"stage": "location:1:0", "value": "money:gold:3", "price": "money:diamond:2"},
             {"value": "money:gold:1000", "price": "money:diamond:1"}],
            []]})");
    }
    void reach(int stage) { saved(db_stage_level).setInt("Stage_1", stage); }
};

TEST_F(Shop, FillsUpOnceADay) {
    start();
    cShopItem::checkFreeShop();
    EXPECT_FALSE(cShopItem::isFreeGold()) << "it is locked";
    reach(2);
    for (int now : {1000, 1000 + 86400}) {
        setNow(now);
        cShopItem::checkFreeShop();
        EXPECT_TRUE(cShopItem::isFreeGold() && cShopItem::isFreeDiamond() && cShopItem::isFreeChest() &&
                    cShopItem::isFreeChestArmy());
        EXPECT_FALSE(cShopItem::isBoughtItem(0));
        EXPECT_EQ(cShopItem::getTimeLeftRefesh(), 86400);
        cShopItem::boughtFreeChest();
        cShopItem::setBoughtRandomItem(0, true);
        setNow(now + 86399);
        cShopItem::checkFreeShop();
        EXPECT_FALSE(cShopItem::isFreeChest());
        EXPECT_TRUE(cShopItem::isBoughtItem(0));
    }
    setNow(500);
    cShopItem::checkFreeShop();
    EXPECT_FALSE(cShopItem::isFreeChest()) << "turning the clock back brings nothing";
}

TEST_F(Shop, ShowsDealsThatThePlayerHasAUseFor) {
    start();
    reach(2);
    cShopItem::checkFreeShop();
    EXPECT_EQ(cShopItem::getIdShopItem(1), -1) << "from stage 3 on";
    EXPECT_EQ(cShopItem::getIdShopItem(2), 1)
        << "nobody owns the tiger, and nothing tells when the last one comes";
    EXPECT_EQ(cShopItem::getLevelRequire(3), 99);
    reach(3);
    cShopItem::checkFreeShop();
    EXPECT_EQ(cShopItem::getIdShopItem(1), 0);
    EXPECT_EQ(cShopItem::getSale(1).price.getRewardInfo(), "money:diamond:4") << "half a diamond each";
    EXPECT_EQ(cShopItem::getSale(0).goods._list[0]._amount, 152);
    EXPECT_TRUE(cShopItem::getSale(3).goods._list.empty());
}

TEST_F(Shop, SellsNoCardsOfWhatIsLearned) {
    table("game_init", R"({"skills_upgrade": [[{}, {}, {}]]})");
    army("Cat", R"("talents": {"purr": {}})");
    table("shop", R"({"shop_random": [[
        {"stage": "location:1:0", "value": "material_skill:purr:1", "price": "free", "total": 99},
        {"stage": "location:1:0", "value": "money:gold:1", "price": "free", "total": 1}]]})");
    start();
    list().unlockArmy("Cat", true);
    saved(db_talents).setInt("purr", 2);
    cShopItem::checkShopRandom(false);
    EXPECT_EQ(cShopItem::getIdShopItem(0), 1);
}

TEST_F(Shop, DoesNotFillUpForWhoCannotFillItsFirstSlot) {
    table("shop",
          R"({"shop_random": [[{"stage": "location:1:9", "value": "money:gold:1", "price": "free"}]]})");
    start();
    reach(2);
    cShopItem::checkFreeShop();
    cShopItem::setFreeGold(false);
    cShopItem::checkFreeShop();
    EXPECT_FALSE(cShopItem::isFreeGold());
    reach(9);
    cShopItem::checkFreeShop();
    EXPECT_EQ(cShopItem::getIdShopItem(0), 0);
}

TEST_F(Shop, SellsEachDealAsOftenAsItsTotalSays) {
    table("shop", R"({"shop_random": [[
        {"stage": "location:1:0", "value": "money:gold:1", "price": "free", "total": 2},
        {"stage": "location:1:0", "value": "money:gold:2", "price": "free", "total": 1}]]})");
    start();
    reach(2);
    std::map<int, int> sales;
    for (int round = 0; round < 6; ++round) {
        cShopItem::checkShopRandom(false);
        int deal = cShopItem::getIdShopItem(0);
        cShopItem::soldDeal(format("0:%d", deal));
        ++sales[deal];
    }
    EXPECT_EQ(sales, (std::map<int, int>{{0, 4}, {1, 2}})) << "then all come anew";
}

TEST_F(Shop, CountsTheChestsAmongItsDealsForTheTasksOfTheDay) {
    table("quest_daily", R"({"chest": {"type": "open_chest", "num": 1, "exp": 10}})");
    table("shop", R"({"shop_random": [[{"value": "money:gold:1"}, {"value": "chest:silver_chest:1"}]]})");
    start();
    auto* quests = cSingleton<cQuestDailySystem>::GetInstance();
    quests->checkToRefeshQuest();
    for (int deal : {0, 1}) {
        cShopItem::soldDeal(format("0:%d", deal));
        EXPECT_EQ(quests->isNotify(), deal == 1);
    }
}

TEST_F(Shop, BringsOtherDealsForDiamonds) {
    start();
    reach(3);
    cShopItem::checkFreeShop();
    for (int slot : {0, 1}) cShopItem::setBoughtRandomItem(slot, true);
    for (int i = 0; i < cShopItem::MAX_ADS_REFESH; ++i) cShopItem::increaseNumAdsRefesh();
    EXPECT_FALSE(cShopItem::buyRefeshShop());
    EXPECT_EQ(told(), "diamond");
    own("money:diamond:20");
    EXPECT_TRUE(cShopItem::buyRefeshShop());
    EXPECT_EQ(player().getCurDiamond(), 5);
    EXPECT_TRUE(cShopItem::isBoughtItem(0));
    EXPECT_FALSE(cShopItem::isBoughtItem(1));
}
