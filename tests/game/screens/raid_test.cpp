// The expeditions: who may go, and what comes back.
#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/raid/raid_system.h"
#include "game/rules/shop/skip_ads.h"
#include "game/screens/gifts/progress_gift.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/dialog_chest_open.h"
#include "game/screens/raid/dialog_army_select.h"
#include "game/screens/raid/dialog_raid.h"
#include "game/screens/raid/raid_node.h"
#include "tests/game/game_run.h"

class Expeditions : public GameRun {
protected:
    Expeditions() {
        settings.setText("db_stage_level", "Stage_1:30;");
        settings.setText("db_raid2",
                         format("quest_slot_0_id:stuck_on_tree;rarity_slot_0_id:rare;"  // once
                                "quest_slot_1_id:lost_kitten;rarity_slot_1_id:common;time_reset_raid:%d;",
                                cUtils::getCurTime(86000)));
        launch();
        wait(5.5);
        click(ui(), "scroll_location/location_0/air_ship/touch");
        wait(1);
    }

    static Node* card(int place) {
        auto* list = cDialog::find<cDialogRaid>()->getUI()->find<ScrollView>("root/list_raid");
        return list->children()[size_t(place)];
    }
    // The levels that its cats need.
    static std::string needs(int mission) {
        std::string levels;
        for (int slot = 0; slot < 3; ++slot)
            if (Node* place = card(mission)->find(format("army_%d", slot)); place->isVisible())
                levels += place->find<Text>("lblLevel")->text() + " ";
        return levels;
    }
    static std::string words(int place) { return card(place)->find<Text>("btnNext/lblTitle")->text(); }
    // The cats that may be picked for a place: "+" can go, others are Away, or lack the Level or the Class.
    std::string picker(int mission, int slot) {
        click(card(mission), format("army_%d/bg", slot));
        std::string marks;
        for (auto& cat : cats()) {
            char mark = '+';
            for (auto [reason, letter] :
                 {std::pair{"in_dispatch", 'A'}, {"bg_level", 'L'}, {"bg_class", 'C'}})
                if (cat->find(reason)->isVisible()) mark = letter;
            marks += mark;
        }
        return marks;
    }
    static std::vector<Node*> cats() {
        auto& list = cDialog::find<cDialogArmySelect>()->getUI()->find("list_army/list_army")->children();
        return {list.begin(), list.end()};
    }
    void pick(size_t cat) {
        click(cats()[cat], "card/touch");
        wait(0.5);
    }
};

TEST_F(Expeditions, PayOnceForCatsThatGoOnce) {
    EXPECT_EQ(card(0)->find<Text>("lblTitle")->text(), "Common: Stuck in a tree");
    EXPECT_EQ(needs(0), "Lv. 1 ");
    EXPECT_EQ(needs(1), "Lv. 2 Lv. 1 ");
    EXPECT_FALSE(card(0)->find<Widget>("btnNext")->isBright());
    click(card(0), "btnNext");
    EXPECT_EQ(words(0), "Send") << "nobody goes yet";
    EXPECT_EQ(picker(0, 0), "++++++");
    pick(0);
    EXPECT_EQ(picker(1, 1), "A+++++") << "it has a place already";
    pick(0);
    EXPECT_TRUE(cDialog::find<cDialogArmySelect>()) << "a marked cat can't be picked";
    cDialog::find<cDialogArmySelect>()->close();
    EXPECT_EQ(picker(1, 0), "ALLLLL");
    cDialog::find<cDialogArmySelect>()->close();

    EXPECT_TRUE(card(0)->find<Widget>("btnNext")->isBright());
    click(card(0), "btnNext");
    EXPECT_EQ(words(0), "On the way");
    Node* onMap = ui()->find("scroll_location/location_0/air_ship/air_ship/root/btn_raid");
    EXPECT_EQ(onMap->find<Text>("lblName")->text(), "30:00");
    int gold = player().getCurGold();
    player().getSkipAds()->addSkipAds(2);
    click(card(0), "btnAds");
    EXPECT_EQ(words(0), "Claim") << "half an hour was all";
    EXPECT_TRUE(onMap->find("notify")->isVisible());
    EXPECT_EQ(onMap->find<Text>("lblName")->text(), "Claim");
    EXPECT_EQ(player().getSkipAds()->getNumSkipAds(), 1);
    EXPECT_EQ(card(0)->find<Text>("gift_0/lblNum")->text(), "+400");
    click(card(0), "btnNext");
    click(card(0), "btnNext");
    EXPECT_EQ(player().getCurGold(), gold + 400);
    EXPECT_EQ(words(0), "Done");
    if (auto* claim = cDialog::find<cDialogChestClaim>()) claim->close();
    EXPECT_EQ(picker(1, 1), "++++++") << "it is home again";
}

TEST_F(Expeditions, CountTheirGiftPointAlsoBesideAChest) {
    cQuestRaid quest;
    ASSERT_TRUE(quest.loadQuest("legendary", "kings_crown")) << "which brings nothing else";
    ASSERT_TRUE(quest.startTime({"Swordsman", "Archer", "Healer"}));
    quest.setArmySelect(2, "");  // as if an update had added this place
    Clock::setUnixTime(Clock::unixTime() + quest._raid.getTimeLeft());
    card(0)->obtain<cRaidNode>()->setQuestRaid(quest);
    auto* progress = sLobby::getInstance()->getProgressGift();
    click(card(0), "btnNext");
    EXPECT_TRUE(cDialog::find<cDialogChestOpen>());
    EXPECT_EQ(progress->owner()->find<Text>("progress/lblExp")->text(), "#FFFFFF#1/5");
    EXPECT_TRUE(progress->_flyFrom == Vec2{}) << "no point comes with the next reward";
}

TEST_F(Expeditions, ComeSoonerForAnAdOnceADay) {
    auto& raids = *cSingleton<cRaidSystem>::GetInstance();
    Node* page = cDialog::find<cDialogRaid>()->getUI();
    click(page, "air_ship_level/btn_info");
    wait(1);
    EXPECT_TRUE(page->find("raid_air_info")->isVisible());
    back();  // closes the explanation
    wait(1);
    EXPECT_FALSE(page->find("raid_air_info")->isVisible());

    int left = raids.getTimeLeftReset();
    player().getSkipAds()->addSkipAds(2);
    click(page, "root/btnAds");
    EXPECT_EQ(raids.getTimeLeftReset(), left - 10800);
    EXPECT_FALSE(page->find("root/btnAds")->isVisible());
    EXPECT_EQ(player().getSkipAds()->getNumSkipAds(), 1);

    Clock::setUnixTime(1'800'000'000 + left);
    back();
    wait(1);
    click(ui(), "scroll_location/location_0/air_ship/touch");
    wait(2);
    EXPECT_EQ(raids.getTimeLeftReset() / 3600, 23) << "the page itself has asked for new ones";
}
