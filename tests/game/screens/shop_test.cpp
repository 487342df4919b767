// The shop: its shelves, its deals, and the way there and back.
#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/random.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/rules/shop/shop_item.h"
#include "game/rules/shop/skip_ads.h"
#include "game/screens/army/dialog_army_info.h"
#include "game/screens/castle/dialog_castle.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/quests/dialog_daily_quest.h"
#include "game/screens/shop/dialog_confirm_buy.h"
#include "game/screens/shop/dialog_confirm_buy_diamond.h"
#include "game/screens/shop/dialog_shop_item.h"
#include "game/screens/shop/top_bar.h"
#include "game/screens/spells/dialog_bag.h"
#include "game/ui/colours.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "tests/game/game_run.h"

class ShopPage : public GameRun {
protected:
    ShopPage() {
        settings.setText("db_stage_level", "Stage_1:30;");
        sdk.answer("org/qmxSDK/qmxSDK", "purchaseItem", "(Ljava/lang/String;Ljava/lang/String;)V",
                   BridgeValue());
        launch();
        wait(5.5);
    }

    static cDataSet& saved() { return *cDataBase::getTable(db_shop_item); }
    static Node* page() { return cDialog::find<cDialogShopItem>()->getUI(); }
    static Node* card(const char* shelf, int place) {
        return page()->find(format("root/list_shop/%s/card/card%d", shelf, place));
    }
    static std::string text(Node* card, const std::string& path) { return card->find<Text>(path)->text(); }
    void open() {
        click(ui(), "bot_bar/btnShop/bg");
        wait(1);
    }
    void buy(const char* shelf, int place) {
        click(card(shelf, place), "touch");
        wait(0.5);
        auto* question = cDialog::find<cDialogConfirmBuy>();
        if (!question) return;
        click(question->getUI(), "root/btnConfirm");
        if (!question->isHiding()) question->close();
        wait(1);
        if (auto* claim = cDialog::find<cDialogChestClaim>()) claim->close();
    }
};

TEST_F(ShopPage, SellsForDiamondsWhatThePlayerCanPay) {
    click(sLobby::getInstance()->getTopBar()->owner(), "btnBuyGold");
    wait(1);
    EXPECT_GT(page()->find<ScrollView>("root/list_shop")->percentVertical(), 10) << "the shelf of gold";
    player().addDiamond(100 - player().getCurDiamond());
    int gold = player().getCurGold();
    buy("shop_gold", 3);
    EXPECT_EQ(player().getCurGold(), gold) << "too dear";
    buy("shop_gold", 1);
    EXPECT_EQ(player().getCurGold(), gold + 1000);
    EXPECT_EQ(player().getCurDiamond(), 80);
    EXPECT_EQ(
        sdk.count(format("logEvent(purchase_gold, name;gold_1;level;1;last_diamond;100;last_gold;%d)", gold)),
        1);
    Random::setSeed(1);  // no diamonds are in this one
    buy("shop_chest", 1);
    EXPECT_EQ(player().getCurDiamond(), 0);
    EXPECT_EQ(saved().getInt("chest_circle_1"), 1) << "the next one takes its place";
    cSingleton<cUserLevel>::GetInstance()->addExp(2000);  // as for a cat from a chest
    EXPECT_EQ(text(card("shop_gold", 1), "touch/lblValue"), "1.100");
}

TEST_F(ShopPage, DoublesTheFirstPurchaseOfDiamonds) {
    open();
    const cSkipAds& tickets = *player().getSkipAds();
    int before = player().getCurDiamond(), ticketsBefore = tickets.getNumSkipAds();
    for (auto [words, gained] : {std::pair{"550 + 550", 1100}, {"550", 1650}, {"550", 2200}}) {
        EXPECT_EQ(text(card("shop_iap", 1), "touch/lblValue"), words);
        EXPECT_EQ(text(card("shop_iap", 1), "touch/price_money/lblPrice"), "$4.99");
        click(card("shop_iap", 1), "touch");
        BridgeInbox::deliver("org/qmxSDK/qmxIAP.nativePurchaseSuccess",
                             {std::string("tabbykeep.diamonds.2")});
        wait(1.5);
        EXPECT_EQ(player().getCurDiamond(), before + gained);
        while (auto* claim = cDialog::find<cDialogChestClaim>()) claim->close();
    }
    EXPECT_EQ(tickets.getNumSkipAds(), ticketsBefore + 3 * 2) << "each pack brings some, too";
    EXPECT_EQ(saved().getInt("IAP_DOUBLE_0"), 0);
}

TEST_F(ShopPage, SellsEachDealOnceUntilTheRefresh) {
    open();
    player().addGold(100000);
    player().addDiamond(1000);
    Node* deal = card("shop_items", 2);
    EXPECT_TRUE(deal->find("btnInfo")->isVisible());
    click(deal, "btnInfo");
    EXPECT_TRUE(page()->find("card_detail")->isVisible());
    buy("shop_items", 2);
    EXPECT_TRUE(cShopItem::isBoughtItem(2));
    EXPECT_TRUE(deal->find("touch/node_sold_out")->isVisible());
    EXPECT_FALSE(deal->find("btnInfo")->isVisible());
    buy("shop_items", 5);
    EXPECT_FALSE(cShopItem::isBoughtItem(5)) << "the battle pass opens this one";
    EXPECT_TRUE(page()->find("root/list_shop/shop_items/battle_pass")->isVisible());
    cUnitContent("misc:battle_pass:1").acquire();
    EXPECT_FALSE(page()->find("root/list_shop/shop_items/battle_pass")->isVisible());
    buy("shop_items", 5);
    EXPECT_TRUE(cShopItem::isBoughtItem(5));

    EXPECT_EQ(text(page(), "root/list_shop/shop_items/refesh/btn_refesh/price_ads/lblNum"), "3/3");
    for (int i = 0; i < cShopItem::MAX_ADS_REFESH; ++i) cShopItem::increaseNumAdsRefesh();
    int diamonds = player().getCurDiamond();
    click(page(), "root/list_shop/shop_items/refesh/btn_refesh");
    wait(1);
    click(cDialog::find<cDialogConfirm>()->getUI(), "root/btnConfirm");
    EXPECT_EQ(player().getCurDiamond(), diamonds - cShopItem::getRefeshPrice());
    EXPECT_FALSE(deal->find("touch/node_sold_out")->isVisible());
    EXPECT_TRUE(deal->find("btnInfo")->isVisible());

    diamonds = player().getCurDiamond();
    click(page(), "root/list_shop/shop_items/refesh/btn_refesh");
    Clock::setUnixTime(double(Clock::unixTime() + 86400));
    wait(1);
    click(cDialog::find<cDialogConfirm>()->getUI(), "root/btnConfirm");
    EXPECT_EQ(player().getCurDiamond(), diamonds) << "new deals came by themselves meanwhile";
}

TEST_F(ShopPage, TakesAnOfferAwayOnceItIsBought) {
    player().addDiamond(1000);
    open();
    auto& offers = page()->find("root/list_shop/node_special/list_special")->children();
    size_t count = offers.size();
    auto offer =
        std::ranges::find_if(offers, [](auto& one) { return one->find("touch/price_diamond")->isVisible(); });
    ASSERT_NE(offer, offers.end());
    Ref<Node> card = *offer;
    int crystals = player().getCurCrystal();
    click(card, "touch");
    wait(0.5);
    Node* question = cDialog::find<cDialogConfirmBuy>()->getUI();
    click(question, "root/btnConfirm");
    int gained = player().getCurCrystal() - crystals;
    EXPECT_GT(gained, 0);
    for (Node* place : {card->find("touch"), question->find("root/list_item")})
        EXPECT_TRUE(isSeen(place, cUnitContent("money", "crystal", gained).getIconUrl()));
    EXPECT_EQ(offers.size(), count - 1);
}

TEST_F(ShopPage, CoversWhatIsThereAndBringsItBack) {
    auto* quests = cDialog::createDialog<cDialogDailyQuest>();
    wait(1);
    for (int i = 0; i < 2; ++i) {
        auto* prompt = cDialog::createDialog<cDialogConfirmBuyDiamond>();
        click(prompt->getUI(), "root/btnConfirm");
        wait(1);
        EXPECT_FALSE(quests->getUI()->isVisible());
        EXPECT_EQ(cDialog::_dialogList.size(), 2u) << "one shop is enough";
    }
    click(page(), "btnBack");
    wait(1);
    EXPECT_FALSE(cDialog::find<cDialogShopItem>());
    EXPECT_TRUE(quests->getUI()->isVisible());
    EXPECT_FALSE(ui()->isVisible());

    Screens::open("shop");
    quests->hide();
    wait(1);
    cDialog::find<cDialogShopItem>()->hide();  // and while it goes, again:
    Screens::open("shop");
    wait(1);
    click(page(), "btnBack");
    wait(1);
    EXPECT_TRUE(ui()->isVisible()) << "nothing is left of those that have gone";
    EXPECT_EQ(sdk.count("logScreen(Lobby)"), 2);
}

TEST_F(ShopPage, BringsItsGoodsToThePagesBelow) {
    player().addGold(-player().getCurGold());
    Screens::open("battle_items");
    auto* price = cDialog::find<cDialogBag>()->getUI()->find<Text>("node_detail/btnBuyItem/lblPrice");
    EXPECT_EQ(price->textColor(), colours::kRed);
    Screens::open("castle");
    Node* castle = cDialog::find<cDialogCastle>()->getUI();
    auto* cat = cDialog::createDialog<cDialogArmyInfo>();
    cat->loadArmy("Swordsman");
    wait(1);
    Screens::open("shop");
    wait(1);
    cListUnitContent("money:gold:900|castle_material:wood:5|weapon:1:1").acquireAll();
    back();
    wait(1);
    EXPECT_TRUE(cat->getUI()->find("root/btnEquipAll/notify")->isVisible());
    back();
    wait(1);
    EXPECT_TRUE(castle->find<Widget>("dialog/btn_upgrade/btnCollect")->isBright());
    back();
    wait(1);
    EXPECT_EQ(price->textColor(), colours::kWhite);
}
