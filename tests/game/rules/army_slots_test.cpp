#include "game/rules/army/gem_slots.h"
#include "game/rules/gear/user_gem.h"
#include "tests/game/rules/data_model.h"

class ArmySlots : public DataModel {
protected:
    ArmySlots() {
        army("Cat", R"("rarity": 1)");
        start();
    }
    std::string slots() {
        std::string all;
        for (int slot = 0; slot < 3; ++slot) all += "[" + get("Cat").getSlotGem(slot) + "]";
        return all;
    }
};

TEST_F(ArmySlots, AreBoughtOneAfterTheOtherUpToTheAllowance) {
    saved(db_user).setInt("crystal_init", 99);
    EXPECT_FALSE(get("Cat").isNotifyUnlockGem());
    EXPECT_FALSE(get("Cat").unlockSlotGem());
    EXPECT_EQ(slots(), "[][][]") << "a later slot isn't sold in its place";
    saved(db_user).setInt("crystal_init", 1000);
    EXPECT_TRUE(get("Cat").isNotifyUnlockGem());
    EXPECT_TRUE(get("Cat").unlockSlotGem());
    EXPECT_TRUE(get("Cat").unlockSlotGem());
    EXPECT_FALSE(get("Cat").unlockSlotGem());
    EXPECT_EQ(slots(), "[-1][-1][]");
    EXPECT_EQ(saved(db_user).getInt("crystal_init"), 700);
}

TEST_F(ArmySlots, OpenWithTheLevelOrSoonerForCrystals) {
    table("game_init", R"({"gem_level_unlock": [1, 10, 30], "gem_price_unlock": [100, 200, 300]})");
    start();
    saved(db_army).setInt("Cat", 5);
    saved(db_user).setInt("crystal_init", 1000);
    auto open = [&] { return GemSlots::isOpen(get("Cat"), 0) + 2 * GemSlots::isOpen(get("Cat"), 1); };
    EXPECT_EQ(open(), 1);
    EXPECT_TRUE(get("Cat").unlockSlotGem());
    EXPECT_EQ(saved(db_user).getInt("crystal_init"), 800) << "the first one is open anyway";
    EXPECT_EQ(open(), 3);
    EXPECT_EQ(GemSlots::gemIn(get("Cat"), 1), "");
}

TEST_F(ArmySlots, ExchangeGemsWithTheBag) {
    saved(db_user).setInt("crystal_init", 100);
    get("Cat").unlockSlotGem();
    cUserGem::addGem("a", 1);
    get("Cat").addSlotGem(0, "b");
    EXPECT_EQ(slots(), "[-1][][]") << "the player has no b";
    get("Cat").addSlotGem(0, "a");
    EXPECT_EQ(cUserGem::getNumGem("a"), 0);
    cUserGem::addGem("b", 1);
    get("Cat").addSlotGem(0, "b");
    EXPECT_EQ(slots(), "[b][][]");
    EXPECT_EQ(cUserGem::getNumGem("a"), 1);
    get("Cat").addSlotGem(0, "");
    EXPECT_EQ(slots(), "[-1][][]") << "what was paid for stays open";
    EXPECT_EQ(cUserGem::getNumGem("b"), 1);
}

TEST_F(ArmySlots, GiveGemsOfOldSavesBackOnce) {
    saved(db_user_gem).updateString("gem_Cat_1", "a");
    start();
    start();
    EXPECT_EQ(cUserGem::getNumGem("a"), 1);
}
