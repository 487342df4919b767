// The forge, the bag and the boosts, as the player uses them.
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/gear/user_gem.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily.h"
#include "game/rules/spells/user_item.h"
#include "game/screens/army/dialog_army_info.h"
#include "game/screens/boosts/dialog_boost_item.h"
#include "game/screens/gear/dialog_black_smith.h"
#include "game/screens/gear/dialog_confirm_merge.h"
#include "game/screens/gear/dialog_gem_complete.h"
#include "game/screens/gear/dialog_inventory.h"
#include "game/screens/spells/dialog_bag.h"
#include "game/screens/spells/dialog_confirm_buy_item.h"
#include "game/screens/spells/dialog_select_item.h"
#include "tests/game/game_run.h"

class GearPages : public GameRun {
protected:
    GearPages() {
        reachLobby();
        wait(0.5);
    }
    static void own(const std::string& goods) {
        for (const cUnitContent& good : cListUnitContent(goods)._list) good.acquire();
    }
    template <class T>
    Node* open() {
        auto* page = cDialog::createDialog<T>();
        wait(0.5);
        return page->getUI();
    }
    static cUserItem& items() { return *cSingleton<cUserItem>::GetInstance(); }
    static std::string text(Node* in, const std::string& path) { return in->find<Text>(path)->text(); }
    static std::vector<Node*> shown(Node* list) {
        std::vector<Node*> cells;
        for (auto& cell : list->children())
            if (cell->isVisible()) cells.push_back(cell);
        return cells;
    }
};

TEST_F(GearPages, ForgeOffersWhatThePlayerCanPayAndTakesWhatItShows) {
    own("weapon:0:10|gem:ruby_1:3");
    player().reduceGold(player().getCurGold());
    player().addGold(450);
    Node *forge = open<cDialogBlackSmith>(), *anvil = forge->find("merge_node");
    auto offer = [&] {
        return text(anvil, "lblCurNum") + " for " + text(anvil, "lblGold") + ", " + text(anvil, "lblGem");
    };
    EXPECT_EQ(offer(), "2 for 400, #00FF00#10#FFFFFF#/6") << "gold for two, material for three";
    click(anvil, "btnPlus");
    click(anvil, "btnPlus");
    EXPECT_EQ(offer(), "3 for 600, #00FF00#10#FFFFFF#/9");
    click(anvil, "btn_merge");
    EXPECT_EQ(player().getCurGold(), 450) << "too dear";
    click(anvil, "btnMinus");
    click(anvil, "btn_merge");
    EXPECT_EQ(player().getCurGold(), 50);
    auto& bag = *cSingleton<cListEquipment>::GetInstance();
    EXPECT_EQ(bag.getCurNum(equip_weapon, 0), 4);
    EXPECT_EQ(bag.getCurNum(equip_weapon, 1), 2);
    EXPECT_EQ(text(shown(forge->find("root/list_equip")).front(), "root/lblNum"), "2");
    EXPECT_EQ(offer(), "1 for 200, #00FF00#4#FFFFFF#/3");

    size_t weapons = shown(forge->find("root/list_equip")).size();
    EXPECT_TRUE(forge->find("root/tab_gems/notify")->isVisible());
    click(forge, "root/tab_gems");
    EXPECT_GT(shown(forge->find("root/list_equip")).size(), weapons);
    player().addGold(1000);
    click(anvil, "btn_merge");
    EXPECT_EQ(cUserGem::getNumGem("ruby_2"), 1);
    EXPECT_FALSE(forge->find("root/tab_gems/notify")->isVisible());
    click(forge, "root/tab_weapon");
    EXPECT_EQ(shown(forge->find("root/list_equip")).size(), weapons);
}

TEST_F(GearPages, BagShowsEachKindAndExplainsGearButNotWhatWasDragged) {
    own("weapon:1:2|weapon:3:1|shoes:0:1|gem:ruby_1:2|castle_material:wood:5|material:0:3");
    own("material_skill:talent_sword_crit:1");
    Node* bag = open<cDialogInventory>();
    std::string counts;
    for (int tab : {0, 1, 2, 3}) {
        click(bag, "root/tab_" + std::to_string(tab));
        Node* list = bag->find("root/list_" + std::to_string(tab));
        EXPECT_TRUE(list->isVisible());
        counts += std::to_string(list->children().size()) + " ";
    }
    EXPECT_EQ(counts, "2 1 1 3 ");
    EXPECT_FALSE(bag->find("root/list_0")->isVisible());
    Node *list = bag->find("root/list_3"), *first = list->children().front()->find("bg");
    Vec2 cell = first->worldPosition();
    drag(cell, cell - Vec2{0, 30});
    wait(0.5);
    EXPECT_FALSE(bag->find("market_detail")->isVisible());
    tap(first);
    wait(0.5);
    EXPECT_TRUE(bag->find("market_detail")->isVisible());
    EXPECT_EQ(text(bag, "market_detail/root/lblName"), "Steel cleaver") << "the best comes first";
    EXPECT_NE(text(bag, "market_detail/root/lblDesc").find("Attack"), std::string::npos);
}

TEST_F(GearPages, BattleItemsAreBoughtAndPutIntoSlots) {
    player().addGold(1000);
    int gold = player().getCurGold();
    Node* page = open<cDialogBag>();
    click(page, "node_detail/btnBuyItem");
    wait(0.5);
    auto* question = cDialog::find<cDialogConfirmBuyItem>();
    ASSERT_TRUE(question);
    for (const char* button : {"root/btnPlus", "root/btnPlus", "root/btnMinus"})
        click(question->getUI(), button);
    int price = std::stoi(text(question->getUI(), "root/btnBuyItem/lblPrice"));
    click(question->getUI(), "root/btnBuyItem");
    click(question->getUI(), "root/btnBuyItem");
    EXPECT_EQ(player().getCurGold(), gold - price) << "paid once";
    EXPECT_EQ(items().getItemNum("item_frozen"), 2);
    wait(1);

    auto slots = [] {
        return items().getItemUsing(0) + "," + items().getItemUsing(1) + "," + items().getItemUsing(2);
    };
    click(page, "dialog/cur_item/slot_item_1/slot_unlock/touch");
    EXPECT_EQ(slots(), ",,") << "nothing waits for a slot";
    EXPECT_EQ(text(page, "node_detail/lblName"), "Frost");
    EXPECT_EQ(text(page, "node_detail/lblDesc"), "Freezes all enemies in the area for 3.2\u00A0seconds");
    click(page, "node_detail/btnSel");
    click(page, "dialog/cur_item/slot_item_1/slot_unlock/touch");
    EXPECT_EQ(slots(), ",item_frozen,");
    EXPECT_EQ(text(page, "dialog/cur_item/slot_item_1/slot_unlock/lblNum"), "2");
    EXPECT_FALSE(page->find<Widget>("node_detail/btnSel")->isEnabled());

    items().addItem("item_heal", 1);
    click(page, "dialog/cur_item/slot_item_0/slot_unlock/btnChange");
    wait(0.5);
    Node* choice = cDialog::find<cDialogSelectItem>()->getUI()->find("root/root/list_item");
    ASSERT_EQ(choice->children().size(), 1u) << "the other one has its slot";
    click(choice->children().front(), "btnTouch");
    EXPECT_EQ(slots(), "item_heal,item_frozen,");
}

TEST_F(GearPages, BoostsAreBoughtOrWatchedFor) {
    player().addDiamond(100);
    int diamonds = player().getCurDiamond();
    Node* list = open<cDialogBoostItem>()->find("root/scrollview");
    Node *speed = list->children()[0]->find("root"), *claws = list->children()[1]->find("root");
    EXPECT_TRUE(claws->find("item/btnAds")->isVisible());
    EXPECT_EQ(text(claws, "item/lblTitle"), "Sharp claws");
    click(claws, "item/btnBuy");
    EXPECT_EQ(diamonds - player().getCurDiamond(), 15);
    EXPECT_EQ(cBoostSystem::getBoostTimeLeft("boost_atk"), 900);
    EXPECT_EQ(text(claws, "item/avail_in/lblTime"), "15:00");
    EXPECT_FALSE(claws->find("item/btnAds")->isVisible()) << "more of it takes money";
    click(claws, "btnInfo");
    EXPECT_EQ(text(cDialog::find<cDialogBoostItem>()->getUI(), "boost_detail/root/lblDesc"),
              "20% more damage #A86C4A#for 15\u00A0minutes");

    own("misc:pass_ads:1");
    click(speed, "item/btnAds/bg");
    wait(0.1);
    EXPECT_EQ(text(speed, "item/avail_in/lblTime"), "30:00");
    EXPECT_EQ(sdk.count("logEvent(spend_virtual_currency, item_name;buy_boost;value;boost_game_spd;"
                        "virtual_currency_name;ads)"),
              1);
    Node* running = ui()->find("boost_node/running");
    EXPECT_EQ(shown(running).size(), 2u) << "the lobby shows both";
}

TEST_F(GearPages, GemsAreMergedAndPutOnWhereTheCatIs) {
    own("gem:ruby_1:4|money:gold:1000");
    auto* dialog = cDialog::createDialog<cDialogArmyInfo>();
    dialog->loadArmy("Swordsman");
    wait(0.5);
    Node* page = dialog->getUI();
    click(page, "root/tab2");
    Node* gems = page->find("root/tab_gem");
    EXPECT_EQ(text(gems, "node_merge/lblGem"), "4/3");
    click(gems, "node_merge/btn_merge");
    wait(0.5);
    auto* question = cDialog::find<cDialogConfirmMerge>();
    ASSERT_TRUE(question);
    int gold = player().getCurGold(), price = std::stoi(text(question->getUI(), "root/gold/lblPrice"));
    for (int i = 0; i < 2; ++i) click(question->getUI(), "root/btnConfirm");
    EXPECT_EQ(player().getCurGold(), gold - price) << "once";
    EXPECT_EQ(cUserGem::getNumGem("ruby_2"), 1);
    wait(2);
    EXPECT_TRUE(cDialog::find<cDialogGemComplete>());
    back();
    wait(1);

    EXPECT_EQ(text(gems, "node_merge/lblGem"), "1/3") << "the same kind stays chosen";
    click(gems, "detail/btnSel");
    click(gems, "slot_0/root");
    EXPECT_EQ(cUserGem::getNumGem("ruby_1"), 0);
    EXPECT_TRUE(page->find("root/weapon_node/gem_0/cur_equip")->isVisible()) << "the other list of slots";
    click(gems, "slot_0/root");
    click(gems, "detail/btnSel");
    EXPECT_EQ(cUserGem::getNumGem("ruby_1"), 1);
}

TEST_F(GearPages, QuestsLeadToTheForgesTab) {
    cDataBase::getTable(db_stage_level)->setInt("Stage_1", 20);
    cQuestDaily("forge_gem").goTo();
    wait(0.5);
    auto* forge = cDialog::find<cDialogBlackSmith>();
    ASSERT_TRUE(forge);
    EXPECT_TRUE(forge->getUI()->find("root/tab_gems/tab_sel")->isVisible());
}
