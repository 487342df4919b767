#include "game/content/list_unit_content.h"
#include "game/content/misc.h"
#include "game/core/data_base.h"
#include "game/data/data_balance.h"
#include "game/profile/user_profiler.h"
#include "game/rules/event_season.h"
#include "game/services/skip_ads.h"
#include "tests/game/game_run.h"

class UnitContent : public GameRun {
protected:
    UnitContent() { reachLobby(); }

    static void give(const std::string& text) { cListUnitContent(text).acquireAll(); }
    static cUserProfiler& player() { return *cSingleton<cUserProfiler>::GetInstance(); }
};

TEST_F(UnitContent, ShowsWhatItIs) {
    struct {
        const char *text, *name, *icon;
        int rarity;
    } cases[] = {
        {"money:gold:9999", "Gold", "icons/reward/gold_1.png", 0},
        {"money:gold:10000", "Gold", "icons/reward/gold_2.png", 0},
        {"money:gold:100000", "Gold", "icons/reward/gold_4.png", 0},
        {"money:diamond:499", "Diamonds", "icons/reward/diamond_1.png", 0},
        {"money:diamond:10000", "Diamonds", "icons/reward/diamond_6.png", 0},
        {"castle_material:iron:5", "Castle's Iron", "icons/material/iron.png", 3},
        {"weapon:4:1", "Knight's sword", "icons/weapons/4.png", 4},
        {"weapon:4711:1", "", "", 0},
        {"misc:remove_ads:1", "Remove Ads", "dialogs/shop/icon_skip_ads_04.png", 0},
        {"army_unlock:Nobody:1", "", "", 0},
        {"location:x:3", "", "", 0},
    };
    for (auto& expected : cases) {
        SCOPED_TRACE(expected.text);
        cUnitContent content(expected.text);
        EXPECT_EQ(content.getName(), expected.name);
        EXPECT_EQ(content.getIconUrl(), expected.icon);
        EXPECT_EQ(content.getRarity(), expected.rarity);
    }
    EXPECT_EQ(cUnitContent("castle_material:iron:5").getBorderIcon(), "icons/border/boder_item_4.png");
    cUnitContent doubled("money:diamond:2000");
    doubled._doubled = true;
    EXPECT_EQ(doubled.getIconUrl(), "icons/reward/diamond_3.png") << "as many as were paid for";
}

TEST_F(UnitContent, ReachesThePlayer) {
    int gold = player().getCurGold();
    give(
        "money:gold:250|misc:pass_ads:2|misc:remove_ads:1|event_material:item_1:4|random:daily:3|misc:skip_"
        "ads:9");
    EXPECT_EQ(sdk.count("logEvent(earn_virtual_currency, virtual_currency_name;gold;value;250)"), 1);
    EXPECT_GE(player().getCurGold(), gold + 250);
    EXPECT_EQ(player().getSkipAds()->getNumSkipAds(), 2);
    EXPECT_TRUE(cMisc::isRemoveAds());

    auto* event = cSingleton<cEventSeason>::GetInstance();
    EXPECT_FALSE(cUnitContent("event_material:item_1:5").buyCost(1));
    EXPECT_TRUE(cUnitContent("event_material:item_1:3").buyCost(1));
    EXPECT_EQ(event->getMaterial("item_1"), 1);
}

TEST_F(UnitContent, DrawsEachGiftOfAListOnce) {
    cListUnitContent gifts("misc:pass_ads:1|misc:pass_ads:10|misc:pass_ads:100");
    gifts.acquireRandom(0);
    EXPECT_EQ(gifts._list.size(), 3u);
    gifts.acquireRandom(5);
    EXPECT_TRUE(gifts._list.empty());
    EXPECT_EQ(player().getSkipAds()->getNumSkipAds(), 111);
}

TEST_F(UnitContent, IsNewUntilItHasBeenShown) {
    cUnitContent item("item:item_heal:1"), unit("army_unlock:Archer:1");
    EXPECT_TRUE(item.isNew());
    item.setNew();
    unit.setNew();
    EXPECT_FALSE(item.isNew());
    EXPECT_TRUE(unit.isNew());
    EXPECT_FALSE(cUnitContent("money:gold:1").isNew());
}
