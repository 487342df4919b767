#include "engine/base/text.h"
#include "engine/layout/layout.h"
#include "engine/scene/event.h"
#include "engine/widgets/bars.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/black_market.h"
#include "game/rules/shop/skip_ads.h"
#include "game/screens/gifts/node_daily_gift.h"
#include "game/screens/goods/card_bar.h"
#include "game/screens/goods/equip_node.h"
#include "game/screens/goods/gift_node.h"
#include "game/screens/goods/raid_gift_node.h"
#include "game/screens/shop/card_slot_market.h"
#include "game/screens/shop/dialog_black_market.h"
#include "game/screens/shop/dialog_confirm_buy.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "tests/game/game_run.h"

// Widgets on the game's own layouts, in its running lobby.
class RewardWidgets : public GameRun {
protected:
    RewardWidgets() { reachLobby(); }

    static Node* add(const std::string& layout) { return add(Layout::load(layout)); }
    static Node* add(Node* node) {
        Loop::scene()->addChild(node);
        return node;
    }
    static bool isShown(Node* in, const std::string& path) { return in->find(path)->isVisible(); }
    static std::string words(Node* in, const std::string& path) {
        auto* text = in->find<Text>(path);
        return text->isVisible() ? text->text() : "";
    }
};

TEST_F(RewardWidgets, CountEachInTheirWay) {
    struct {
        const char *gift, *icon, *cell, *plainCell;
    } cases[] = {
        {"money:gold:1", "+1", "", ""},
        {"money:gold:12500", "+12.500", "+12,5K", "12,5K"},
        {"castle_material:wood:5", "x5", "+5", "5"},
        {"gem:ruby_1:1", "x1", "", ""},
        {"chest:epic_chest:1", "", "", ""},
        {"chest:epic_chest:3", "x3", "+3", "3"},
        {"misc:pass_ads:3", "x3", "+3", "3"},
        {"misc:win_point:3", "x3", "", ""},
        {"army_unlock:Archer:1", "x1", "", ""},
        {"material_army:Archer:10", "x10", "+10", ""},
    };
    Node *place = add(make<Node>()), *cell = add("dialogs/chest_reward/gift_rect.csb")->find("gift"),
         *plain = add("nodes/item_inventory.csb")->find("raid_gift");
    plain->addComponent(make<cRaidGiftNode2>());
    for (auto& expected : cases) {
        SCOPED_TRACE(expected.gift);
        cUnitContent gift(expected.gift);
        place->obtain<cGiftNode>()->loadGift(gift, false, 1);
        std::string icon;
        for (auto& layout : place->children())
            if (layout->isVisible()) icon += words(layout, "root/lblValue");
        EXPECT_EQ(icon, expected.icon);
        cell->obtain<cRaidGiftNode>()->loadGift(gift);
        plain->component<cRaidGiftNode>("cRaidGiftNode")->loadGift(gift);
        EXPECT_EQ(words(cell, "lblNum"), expected.cell);
        EXPECT_EQ(words(plain, "lblNum"), expected.plainCell);
        for (Node* widget : {place, cell, plain})
            EXPECT_TRUE(isSeen(widget, gift.getIconUrl())) << widget->name();
    }
    EXPECT_EQ(place->children().size(), 5u) << "each layout is made once";
}

TEST_F(RewardWidgets, ShowCardsOfAll) {
    Node* node = add("dialogs/shop/node_values/skill.csb")->find("root/card_bar");
    auto* bar = node->obtain<cCardBar>();
    auto shown = [&] {
        return format("%d%% %s%s", int(node->find<LoadingBar>("pbProcess")->percent()), words(node, "lblExp"),
                      isShown(node, "lblMax") ? "max" : "");
    };
    bar->setPercent(30, 50);
    EXPECT_EQ(shown(), "60% #FFFFFF#30/#FFFFFF#50");
    bar->setPercent(5, 0);
    EXPECT_EQ(shown(), "100% #00FF00#5/#FFFFFF#1");
    bar->setPercent(-1, -1);
    EXPECT_EQ(shown(), "100% max");
    bar->runToPercent(45, 55, 50);
    wait(0.5);
    bar->runToPercent(10, 20, 50);  // in place of the run before
    wait(3);
    EXPECT_EQ(shown(), "40% #FFFFFF#20/#FFFFFF#50");
    EXPECT_EQ(node->find("lblExp")->scale(), 1);
    bar->runToPercent(20, 10, 0);
    bar->runToPercent(10, -1, 50);
    EXPECT_EQ(shown(), "100% max");
    bar->showTalent("talent_sword_crit", 0);
    EXPECT_EQ(shown(), "0% #FFFFFF#0/#FFFFFF#2");
}

TEST_F(RewardWidgets, PopInAsOftenAsAsked) {
    auto* icon = cEquipNode::createEquip(cUnitContent("weapon:1:1"));
    Node* root = add(icon->owner())->find("root");
    size_t parts = root->children().size();
    for (int time = 0; time < 2; ++time) {
        icon->playShow(0.2f);
        EXPECT_EQ(root->scale(), 0);
        wait(1);
        EXPECT_EQ(root->scale(), 1);
    }
    auto* second = cEquipNode::createEquip(cUnitContent("weapon:1:1"));
    EXPECT_EQ(second->owner()->find("root")->children().size(), parts - 1) << "no longer new";
    for (auto& [owned, isNotified] : {std::pair{2, false}, {3, true}}) {
        cSingleton<cListEquipment>::GetInstance()->addEquip(equip_weapon, 0, owned);
        second->setEquip(equip_weapon, 1);
        EXPECT_EQ(isShown(second->owner(), "notify"), isNotified);
        cSingleton<cListEquipment>::GetInstance()->removeEquip(equip_weapon, 0, owned);
    }
}

TEST_F(RewardWidgets, GiveTheGiftOfTheDay) {
    auto* day = cNodeDailyGift::createNode();
    Node* node = add(day->owner());
    int taps = 0;
    day->_callBackTouch = [&] { ++taps; };
    for (int state : {cNodeDailyGift::CLAIMED, cNodeDailyGift::CLAIMABLE, cNodeDailyGift::LATER}) {
        day->setItemId(cUnitContent("chest:epic_chest:1"), state);
        click(node, "bg");
        EXPECT_EQ(isShown(node, "ic_check"), state == cNodeDailyGift::CLAIMED);
        EXPECT_EQ(isShown(node, "lblClaim"), state == cNodeDailyGift::CLAIMABLE);
        EXPECT_EQ(isShown(node, "effect"), state == cNodeDailyGift::CLAIMABLE);
    }
    EXPECT_EQ(taps, 1);
    day->setTimeLeft(3700);
    wait(0.1);
    EXPECT_EQ(words(node, "lblTime"), "01:01:40");
    day->setTimeLeft(0);
    EXPECT_EQ(words(node, "lblTime"), "");
}

TEST_F(RewardWidgets, OfferTicketsInPlaceOfAds) {
    Node* button = make<Node>();
    for (const char* part : {"root_avail", "root_normal", "no_ads"}) {
        auto* node = make<Node>();
        node->setName(part);
        button->addChild(node);
    }
    auto* count = make<Text>();
    count->setName("lblNum");
    button->find("root_avail")->addChild(count);
    auto shown = [&] {
        return (isShown(button, "root_avail") ? "tickets " + words(button, "root_avail/lblNum") : "") +
               (isShown(button, "root_normal") ? "ad" : "") + (isShown(button, "no_ads") ? " missing" : "");
    };
    auto* tickets = player().getSkipAds();
    button->obtain<cSkipAdsAvail>();
    add(button);
    EXPECT_EQ(shown(), "ad missing");
    qmxAdReward::_isSkipAds = true;
    sendEvent(event_pass_changed);
    EXPECT_EQ(shown(), "tickets ") << "the battle pass needs no ad";
    qmxAdReward::_isSkipAds = false;
    sdk.answer("org/qmxSDK/qmxAdReward", "isAdsAvailable", "()Z", BridgeValue(true));
    tickets->addSkipAds(0);
    EXPECT_EQ(shown(), "ad");
    tickets->addSkipAds(3);
    EXPECT_EQ(shown(), "tickets x3");
    make<Node>()->addChild(button);
    tickets->addSkipAds(1);
    EXPECT_EQ(shown(), "tickets x3") << "it hears nothing outside the scene";
    add(button);
    EXPECT_EQ(shown(), "tickets x4");
}

TEST_F(RewardWidgets, SellWhatTheSalesmanShows) {
    Node* node = add("dialogs/shop/card_black_market.csb");
    auto* card = make<cCardSlotMarket>();
    node->addComponent(card);
    card->setSlotIdx(2);
    card->setGiftId("castle_material:wood:10-20", "money:crystal:12500");
    std::string count = words(node, "card/touch/node_num/lblValue");
    EXPECT_EQ(words(node, "card/touch/price_crystal/lblPrice"), "12,5K");
    EXPECT_TRUE(isShown(node, "card/btnInfo"));

    click(node, "card/touch");
    EXPECT_FALSE(cDialog::find<cDialogConfirmBuy>()) << "too dear";
    player().addCrystal(12500);
    click(node, "card/touch");
    auto* dialog = cDialog::find<cDialogConfirmBuy>();
    ASSERT_TRUE(dialog);
    wait(1);
    click(dialog->getUI(), "root/btnConfirm");
    EXPECT_EQ(player().getCurCrystal(), 0);
    EXPECT_EQ(format("x%d", cDataBase::getTable(db_castle)->getInt("wood")), count) << "as many as it showed";
    EXPECT_TRUE(player().getBlackMarket()->isBought(2));
    EXPECT_TRUE(isShown(node, "card/touch/node_sold_out"));
    click(node, "card/touch");
    EXPECT_EQ(cDataBase::getTable(db_castle)->getInt("wood"), std::atoi(count.c_str() + 1));

    Node* page = cDialog::createDialog<cDialogBlackMarket>()->getUI();
    std::string offers;
    for (int slot = 0; slot < 4; ++slot)
        offers += isShown(page, format("root/node_card_%d/card/touch/node_sold_out", slot)) ? "-" : "+";
    EXPECT_EQ(offers, "++-+") << "on his page, too";
    click(page, "root/node_card_0/card/btnInfo");
    EXPECT_TRUE(isShown(page, "card_detail"));
}
