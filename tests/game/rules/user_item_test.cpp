#include "game/rules/spells/user_item.h"

#include "game/rules/player/user_level.h"
#include "tests/game/rules/player.h"

class UserItem : public Player {
protected:
    UserItem() {
        table(
            "items",
            R"({"rain": {"stage_unlock": 5, "icon": "r.png"}, "frost": {"stage_unlock": 2}, "soup": {"stage_unlock": 5}})");
        table("user_level", R"({"exp_require": "1000", "exp_gains": {"spell_up": "5+1^1"}})");
        start();
        saved(db_stage_level).setInt("Stage_1", 2);
    }
    static cUserItem& items() { return *cSingleton<cUserItem>::GetInstance(); }
    static std::string bar() {
        return items().getItemUsing(0) + "," + items().getItemUsing(1) + "," + items().getItemUsing(2);
    }
};

TEST_F(UserItem, TakeTheFirstFreeSlotOfTheBar) {
    for (const char* id : {"rain", "frost", "soup", "fire"}) items().setItemUsing(id, true);
    EXPECT_EQ(bar(), "rain,frost,soup") << "the fourth finds no place";
    EXPECT_TRUE(items().isFullSlot());
    items().setItemUsing("frost", false);
    items().setItemUsing("fire", false);
    EXPECT_EQ(bar(), "rain,,soup");
    EXPECT_EQ(items().getEmptySlot(), 1);
    EXPECT_FALSE(items().isItemUsing("frost"));
    items().setItemInSlot(2, "frost");
    items().setItemInSlot(0, "");
    items().setItemInSlot(3, "fire");
    EXPECT_EQ(bar(), ",,frost");
    items().setItemInSlot(0, "frost");
    EXPECT_EQ(bar(), "frost,,") << "an item has one place";
}

TEST_F(UserItem, GainLevelsAndExperienceForThePlayer) {
    items().upLevel("rain");
    EXPECT_EQ(items().getLevelItem("rain"), 2);
    EXPECT_EQ(sdk.count("logEvent(spell_upgrade, spell_name;rain;spell_level;1)"), 1);
    saved(db_items).setInt("level_item_rain", 25);
    EXPECT_EQ(items().getLevelItem("rain"), 20);
    items().upLevel("rain");
    EXPECT_EQ(cSingleton<cUserLevel>::GetInstance()->getCurExp(), 5 + 2 + 5 + 21);
}

TEST_F(UserItem, ComeWithTheStages) {
    EXPECT_EQ(items().getListUnlocked(), std::vector<std::string>{"frost"});
    EXPECT_EQ(items().isUnlockNewItem(5, 1), "rain") << "the first of the table";
    EXPECT_EQ(items().isUnlockNewItem(5, 2), "");
    EXPECT_EQ(items().isUnlockNewItem(6, 1), "");
    items().setNewItem("rain", true);
    start();
    EXPECT_TRUE(items().isNewItem("rain"));
}
