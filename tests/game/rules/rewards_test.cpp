#include "game/core/data_base.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/misc.h"
#include "game/rules/shop/skip_ads.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/dialog_chest_open.h"
#include "tests/game/game_run.h"

// Rewards as the game's own tables name them.
class Rewards : public GameRun {
protected:
    Rewards() { reachLobby(); }

    static void give(const std::string& text) { cListUnitContent(text).acquireAll(); }
    static int saved(int set, const std::string& key) { return cDataBase::getTable(set)->getInt(key); }
    static cArmyData& army(const std::string& id) { return *armies().getArmy(id); }
};

TEST_F(Rewards, ReachThePlayer) {
    struct {
        const char* text;
        int set;
        const char* key;
        int gained;
    } cases[] = {
        {"money:gold:250", db_user, "gold_init", 250},
        {"money:gold:-50", db_user, "gold_init", 0},
        {"money:crystal:25", db_user, "crystal_init", 25},
        {"material_skill:talent_ranger_doublehit:4", db_talents, "material_talent_ranger_doublehit", 4},
        {"castle_material:iron:8", db_castle, "iron", 8},
        {"castle_material:LevelCastle:8", db_castle, "LevelCastle", 0},
        {"gem:ruby_1:2", db_user_gem, "ruby_1", 2},
        {"gem:glass:2", db_user_gem, "glass", 0},
        {"item_active:num_help:3", db_misc, "num_help", 3},
        {"item:item_heal:3", db_items, "item_heal", 3},
        {"item:level_item_heal:3", db_items, "level_item_heal", 0},
        {"weapon:2:1", db_weapon, "2", 1},
        {"weapon:4711:1", db_weapon, "4711", 0},
        {"misc:pass_ads:2", db_ads, "num_skip_ads", 2},
        {"misc:skip_ads:2", db_ads, "num_skip_ads", 0},
        {"misc:remove_ads:1", db_misc, "removed_ads", 1},
        {"misc:battle_pass:1", db_pvp, "pvp_battle_pass", 1},
        {"material:1:5", db_material, "1", 5},
        {"event_material:item_2:12", db_event_season, "item_2", 12},
        {"event_material:daily_received:12", db_event_season, "daily_received", 0},
        {"random:nothing:3", db_user, "gold_init", 0},
    };
    for (auto& expected : cases) {
        int before = saved(expected.set, expected.key);
        give(expected.text);
        EXPECT_EQ(saved(expected.set, expected.key) - before, expected.gained) << expected.text;
    }
    EXPECT_EQ(sdk.count("logEvent(earn_virtual_currency, virtual_currency_name;gold;value;250)"), 1);
    EXPECT_TRUE(cSingleton<cUserNotify>::GetInstance()->isNotifyFeature(cUserNotify::GEMS));
}

TEST_F(Rewards, UnlockAnArmyOnce) {
    std::string unlocked;
    Loop::scene()->listen("army_unlocked", [&](const Event& event) { unlocked += event.text; });
    int cards = army("Knight").getCurCardEvovle();
    give("army_unlock:Knight:1|army_unlock:Knight:1|army_unlock:Nobody:1|material_army:Knight:10");
    EXPECT_EQ(unlocked, "Knight");
    EXPECT_TRUE(army("Knight").isUnlocked());
    EXPECT_EQ(army("Knight").getCurCardEvovle() - cards, 10);
}

// What is in a chest, or drawn, is the player's before it is shown: the game may end meanwhile.
TEST_F(Rewards, AreOwnedBeforeTheyAreShown) {
    int crystals = player().getCurCrystal();
    give("chest:victory_chest:3");
    EXPECT_GE(player().getCurCrystal(), crystals + 3) << "one in each";
    EXPECT_TRUE(cDialog::find<cDialogChestOpen>());

    int gold = player().getCurGold(), diamonds = player().getCurDiamond();
    cUnitContent("random:daily:3").acquire(true, false);
    EXPECT_EQ(player().getCurGold() - gold + player().getCurDiamond() - diamonds, 3);
    EXPECT_TRUE(cDialog::find<cDialogChestClaim>());
    wait(1);
    for (int taps = 0; taps < 30 && !cDialog::_dialogList.empty(); ++taps) {
        Node* page = cDialog::_dialogList.back()->getUI();
        click(page, page->child("touch") ? "touch" : "bg");  // the summary has no cards to turn
        wait(1);
    }
    EXPECT_TRUE(cDialog::_dialogList.empty());
    EXPECT_EQ(player().getCurGold() - gold + player().getCurDiamond() - diamonds, 3);
}

TEST_F(Rewards, AreDrawnFromAListOnce) {
    cListUnitContent gifts("misc:pass_ads:1|misc:pass_ads:10|misc:pass_ads:100");
    gifts.acquireRandom(0);
    EXPECT_EQ(gifts._list.size(), 3u);
    gifts.acquireRandom(5);
    EXPECT_TRUE(gifts._list.empty());
    EXPECT_EQ(player().getSkipAds()->getNumSkipAds(), 111);
}

TEST_F(Rewards, AreNewUntilTheyHaveBeenShown) {
    cUnitContent item("item:item_heal:1"), unit("army_unlock:Archer:1");
    EXPECT_TRUE(item.isNew());
    item.setNew();
    unit.setNew();
    EXPECT_FALSE(item.isNew());
    EXPECT_TRUE(unit.isNew());
    EXPECT_FALSE(cUnitContent("money:gold:1").isNew());
}

TEST_F(Rewards, ShowWhatTheyAre) {
    struct {
        const char *text, *name, *icon, *border, *ground;
    } cases[] = {
        {"money:gold:9999", "Gold", "icons/reward/gold_1.png", "0", "new_ui/bgr_gold_gift.png"},
        {"money:gold:10000", "Gold", "icons/reward/gold_2.png", "0", "new_ui/bgr_gold_gift.png"},
        {"money:gold:100000", "Gold", "icons/reward/gold_4.png", "0", "new_ui/bgr_gold_gift.png"},
        {"money:diamond:499", "Diamonds", "icons/reward/diamond_1.png", "0", "new_ui/bgr_gold_gift.png"},
        {"money:diamond:10000", "Diamonds", "icons/reward/diamond_6.png", "0", "new_ui/bgr_gold_gift.png"},
        {"castle_material:iron:5", "Castle's Iron", "icons/material/iron.png", "4",
         "icons/border/bg_item_3.png"},
        {"weapon:4:1", "Knight's sword", "icons/weapons/4.png", "5", "icons/border/bg_item_4.png"},
        {"weapon:4711:1", "", "", "0", "icons/border/bg_item_0.png"},
        {"misc:remove_ads:1", "Remove Ads", "dialogs/shop/icon_skip_ads_04.png", "1",
         "icons/border/bg_item_1.png"},
        {"event_material:item_2:1", "Snowflake", "icons/event/item_2.png", "1", "icons/border/bg_item_1.png"},
        {"army_unlock:Nobody:1", "", "", "0", "icons/border/bg_item_0.png"},
        {"location:x:3", "", "", "0", "icons/border/bg_item_0.png"},
    };
    for (auto& expected : cases) {
        SCOPED_TRACE(expected.text);
        cUnitContent content(expected.text);
        EXPECT_EQ(content.getName(), expected.name);
        EXPECT_EQ(content.getIconUrl(), expected.icon);
        EXPECT_EQ(content.getBorderIcon(),
                  std::string("icons/border/boder_item_") + expected.border + ".png");
        EXPECT_EQ(content.getBGIcon(), expected.ground);
    }
    cUnitContent doubled("money:diamond:2000");
    doubled._doubled = true;
    EXPECT_EQ(doubled.getIconUrl(), "icons/reward/diamond_3.png") << "as many as were paid for";
    EXPECT_EQ(cUnitContent("chest:victory_chest:1").getRankGiftIconUrl(), "icons/chest/victory.png");
    EXPECT_EQ(cUnitContent("chest:epic_chest:1").getRankGiftIconUrl(), "icons/rank/icon_golden_chest.png");
    EXPECT_EQ(cUnitContent("location:x:3").getRankGiftIconUrl(), "icons/money/gold.png");
}
