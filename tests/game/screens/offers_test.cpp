// What the shop and the lobby offer for a while, and what chests tell before they are bought.
#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/rules/shop/lobby_special.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/shop_item.h"
#include "game/rules/shop/special_offer.h"
#include "game/screens/arena/dialog_win_gift.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/shop/dialog_buy_cat_2.h"
#include "game/screens/shop/dialog_chest_info.h"
#include "game/screens/shop/dialog_shop_item.h"
#include "game/screens/shop/dialog_special.h"
#include "tests/game/game_run.h"

class Offers : public GameRun {
protected:
    void visit(int stage) {
        settings.setText("db_stage_level", format("Stage_1:%d;", stage));
        sdk.answer("org/qmxSDK/qmxSDK", "purchaseItem", "(Ljava/lang/String;Ljava/lang/String;)V",
                   BridgeValue());
        launch();
        wait(5.5);
        closeNews();
        player().addDiamond(5000);
    }
    static cArmyData& army(const std::string& id) { return *armies().getArmy(id); }
    static void comeHomeWith(const char* cat) {
        army(cat).unlockArmy();
        cSingleton<cSpecialOffer>::GetInstance()->checkSpecial();
    }
    void openShop() {
        cDialogShopItem::open();
        wait(1);
    }
    static Node* shop() { return cDialog::find<cDialogShopItem>()->getUI(); }
    static Node* offer(const std::string& name) {
        for (auto& card : shop()->find("root/list_shop/node_special/list_special")->children())
            if (card->find<Text>("touch/root/lblName")->text() == name) return card;
        return nullptr;
    }
    static std::vector<cUnitContent> contents() {
        return cSpecialOffer::getSale("comeback", "reinforcements").goods._list;
    }
    static bool isPackButton() { return ui()->find("node_special")->isVisible(); }
};

TEST_F(Offers, SellACatOnItsOwnPageUntilItIsOwned) {
    visit(13);
    player().addGold(20000);
    army("Sorcerer").unlockArmy();
    comeHomeWith("Boomerang");
    cDataBase::getTable(db_stage_level)->setInt("Stage_1", 14);
    cSingleton<cSpecialOffer>::GetInstance()->checkSpecial();
    openShop();
    ASSERT_TRUE(offer("Ninja")) << "it waits while its price is earned";
    click(offer("Ninja"), "touch");
    wait(1);
    auto* page = cDialog::find<cDialogBuyCat2>();
    ASSERT_TRUE(page);
    EXPECT_FALSE(page->getUI()->find("root/node_purr")->children().empty()) << "it stands there alive";
    EXPECT_TRUE(page->getUI()->find("root/skill_1")->isVisible()) << "it has one skill";
    EXPECT_TRUE(page->getUI()->find<Text>("root/lblTimeRemain")->text().starts_with("23:59:"));
    click(page->getUI(), "root/skill_0/touch");
    EXPECT_TRUE(page->getUI()->find("skill_desc")->isVisible());
    page->getUI()->find("skill_desc")->setVisible(false);
    int gold = player().getCurGold();
    click(page->getUI(), "root/btnConfirm");
    click(page->getUI(), "root/btnConfirm");
    EXPECT_EQ(player().getCurGold(), gold - 9000);
    EXPECT_EQ(army("Ninja").getCurLevel(), 1);
    EXPECT_EQ(sdk.count("logEvent(spend_virtual_currency, item_name;buy_army;army_bought;Ninja;"
                        "virtual_currency_name;money)"),
              1);
    EXPECT_FALSE(offer("Ninja"));
}

TEST_F(Offers, GoWhenTheCatComesFromElsewhere) {
    visit(13);
    comeHomeWith("Sorcerer");
    sLobby::getInstance()->checkLobbySpecial();
    EXPECT_TRUE(isPackButton());
    openShop();
    ASSERT_TRUE(offer("Boomerang cat"));
    cUnitContent("army_unlock", "Ninja", 1).acquire();
    EXPECT_FALSE(isPackButton());
    cUnitContent("army_unlock", "Boomerang", 1).acquire();
    EXPECT_FALSE(offer("Boomerang cat"));
}

TEST_F(Offers, GiveJustWhatAnOpenChestShows) {
    visit(20);
    cSingleton<cSpecialOffer>::GetInstance()->setLoseContinue(3);
    cSingleton<cSpecialOffer>::GetInstance()->checkSpecial();
    openShop();
    Node* card = offer("Open chest");
    ASSERT_TRUE(card);
    int gold = contents()[0]._amount;
    EXPECT_EQ(card->find<Text>("touch/root/gift_bonus/lblGold")->text(), cUtils::ConvertMinimizeNumber(gold));
    click(card, "touch");
    wait(1);
    EXPECT_EQ(contents()[0]._amount, gold);
    std::string last = contents().back().getRewardInfo();
    auto* chest = cDialog::find<cDialogChestInfo2>();
    ASSERT_TRUE(chest);
    EXPECT_EQ(contents().back().getRewardInfo(), last) << "nobody draws anew";
    EXPECT_EQ(chest->getUI()->find("root/gifts")->children().front()->find<Text>("lblNum")->text(),
              "+" + cUtils::ConvertMinimizeNumber(gold));
    int before = player().getCurGold();
    click(chest->getUI(), "root/btnConfirm");
    EXPECT_GE(player().getCurGold() - before, gold);
}

TEST_F(Offers, ShowTheNextPackEachTime) {
    visit(30);
    for (const char* cat : {"Sorcerer", "Boomerang"}) army(cat).unlockArmy();
    cSingleton<cLobbySpecial>::GetInstance()->checkSpecial();
    std::string pages;
    for (int i = 0; i < 3; ++i) {
        auto* dialog = cDialog::createDialog<cDialogSpecial>();
        pages += dialog->getUI()->find<Text>("root/lblPage")->text() + " ";
        wait(1);
        dialog->close();
    }
    EXPECT_EQ(pages, "1/2 2/2 1/2 ");

    auto* dialog = cDialog::createDialog<cDialogSpecial>();
    wait(1);
    std::string cats;
    for (const char* arrow : {"root/btnPrev", "root/btnNext"}) {
        click(dialog->getUI(), arrow);
        cats += dialog->getUI()->find<Text>("root/ribbon/lblTitle")->text() + " ";
    }
    EXPECT_EQ(cats, "Ninja Knight ");
    click(dialog->getUI(), "root/btnConfirm");
    BridgeInbox::deliver("org/qmxSDK/qmxIAP.nativePurchaseSuccess", {std::string("tabbykeep.cat.knight")});
    wait(2);
    EXPECT_EQ(army("Knight").getCurLevel(), 1);
    EXPECT_FALSE(cDialog::find<cDialogSpecial>());
}

TEST_F(Offers, TellWhatMayBeInAChest) {
    visit(20);
    openShop();
    Node* free = shop()->find("root/list_shop/shop_summon/card/card0");
    int diamonds = player().getCurDiamond();
    click(shop()->find("root/list_shop/shop_chest/card/card1"), "touch");
    wait(1);
    auto* info = cDialog::find<cDialogChestInfo>();
    ASSERT_TRUE(info);
    EXPECT_EQ(info->getUI()->find<Text>("root/lblDesc")->text(), "At least 3 of these");
    float percent = 0;
    for (auto& cell : info->getUI()->find("root/list_gifts")->children())
        percent +=
            cUtils::toFloat(cUtils::replaceString(cell->find<Text>("gift/lblNum")->text(), "%", ""), -1000);
    EXPECT_NEAR(percent, 100, 2) << "rounded";
    Random::setSeed(1);  // no diamonds are in this one
    click(info->getUI(), "root/btnConfirm");
    EXPECT_EQ(player().getCurDiamond(), diamonds - 80);
    wait(1);
    while (!cDialog::_dialogList.empty() && cDialog::_dialogList.back() != cDialog::find<cDialogShopItem>())
        cDialog::_dialogList.back()->close();

    for (bool isThere : {true, false}) {
        cShopItem::setFreeChestArmy(isThere);
        click(free, "touch");
        wait(1);
        info = cDialog::find<cDialogChestInfo>();
        ASSERT_TRUE(info) << "also while there is none";
        EXPECT_EQ(info->getUI()->find("root/btnAds")->isVisible(), isThere);
        EXPECT_FALSE(info->getUI()->find("root/btnConfirm")->isVisible());
        info->close();
    }
}

TEST_F(Offers, ComeUpFromBelowOtherPages) {
    visit(40);
    openShop();
    for (const char* page : {"pass", "wins"}) {
        Screens::open(page);
        wait(1);
    }
    EXPECT_FALSE(shop()->isVisible());
    openShop();
    EXPECT_TRUE(shop()->isVisible());
    EXPECT_EQ(cDialog::_dialogList.size(), 3u);
    back();
    wait(1);
    EXPECT_TRUE(cDialog::find<cDialogWinGift>()->getUI()->isVisible());
}

TEST_F(Offers, AreNotTakenBySwipes) {
    visit(20);
    openShop();
    Node* card = shop()->find("root/list_shop/shop_items/card/card1/touch");
    Vec2 from = card->worldPosition();
    for (Vec2 way : {Vec2{30, 0}, Vec2{0, 30}}) {
        drag(from, from + way);
        wait(0.2);
        EXPECT_EQ(cDialog::_dialogList.size(), 1u);
    }
    shop()->find<ScrollView>("root/list_shop")->jumpToPercentVertical(0);
    tap(card);
    wait(0.2);
    EXPECT_EQ(cDialog::_dialogList.size(), 2u);
}
