#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_level.h"
#include "tests/game/rules/player.h"

class Castle : public Player {
protected:
    Castle() {
        table("castle", R"({"health": "500+40^1", "armor": "5+1^1", "armor_magic": "7",
            "materials_need": ["wood:5|stone:1|wood:5", "", "iron:1", "iron:many"], "exp_acquire": [20, 30],
            "level_castle_require": [1, 2, 10], "diamond_unlock": [100, 300, 600]})");
        army("Guard", R"("unlocked": "location:-:0")");
        army("Rock", R"("unlocked": "level:castle:2")");
        army("Wall", R"("unlocked": "level:castle:3")");
        start();
        cSingleton<cUserLevel>::GetInstance()->checkNotify();
    }
    static std::string walls() {
        return castle().getArmySel(0) + "," + castle().getArmySel(1) + "," + castle().getArmySel(2);
    }
};

TEST_F(Castle, GrowsForItsMaterials) {
    list().checkUnlockArmy(false);
    castle().setArmy(0, "Guard");
    own("castle_material:wood:9|castle_material:stone:3");
    EXPECT_EQ(castle().getNumMaterialRequire(0, "wood"), 10);
    EXPECT_FALSE(castle().isNotify()) << "the wood is asked for twice";
    castle().upgradeLevel();
    EXPECT_EQ(told(), "material");
    EXPECT_EQ(castle().getMaterialNum("stone"), 3) << "nothing is paid in part";

    own("castle_material:wood:2");
    EXPECT_TRUE(castle().isNotify());
    castle().upgradeLevel();
    EXPECT_EQ(heard(), "exp_acquire NotifyListener CastleNotify NotifyListener CastleNotify ");
    start();
    EXPECT_EQ(castle().getCurLevel(), 1);
    EXPECT_EQ(castle().getMaterialNum("wood"), 1);
    EXPECT_EQ(castle().getMaterialNum("stone"), 2);
    EXPECT_EQ(cSingleton<cUserLevel>::GetInstance()->getCurExp(), 20);
    EXPECT_EQ(walls(), "Guard,Rock,") << "a new army takes the first free place";

    castle().upgradeLevel();
    EXPECT_EQ(castle().getCurLevel(), 2) << "for free";
    EXPECT_EQ(walls(), "Guard,Rock,") << "there is no place";
    own("castle_material:iron:9");
    castle().upgradeLevel();
    castle().upgradeLevel();
    EXPECT_EQ(castle().getCurLevel(), 3) << "the last price can't be read";
    saved(db_castle).setInt("LevelCastle", 4);
    castle().upgradeLevel();
    EXPECT_EQ(castle().getCurLevel(), 4);
    EXPECT_EQ(castle().getMaterialRequire(4), nullptr);
    EXPECT_FALSE(castle().isNotify());
}

TEST_F(Castle, HasItsStrengthFromItsLevel) {
    saved(db_castle).setInt("LevelCastle", 2);
    EXPECT_EQ(castle().getHealth(), 580);
    EXPECT_EQ(castle().getNextHealth(), 620);
    EXPECT_EQ(castle().getHealth(10), 900) << "an opponent's";
    EXPECT_EQ(castle().getArmor(), 7);
    EXPECT_EQ(castle().getArmorMagic(0), 7);
}

TEST_F(Castle, OpensItsWallsWithTheLevelOrForDiamonds) {
    for (auto [level, slots] : {std::pair{0, 1}, {1, 2}, {8, 2}, {9, 3}}) {
        saved(db_castle).setInt("LevelCastle", level);
        EXPECT_EQ(castle().getSlotUnlock(), slots) << level;
    }
    EXPECT_FALSE(castle().unlockSlot()) << "there is none left";
    saved(db_castle).setInt("LevelCastle", 1);
    own("money:diamond:599");
    EXPECT_FALSE(castle().unlockSlot());
    EXPECT_EQ(told(), "diamond");
    own("money:diamond:1");
    EXPECT_TRUE(castle().unlockSlot());
    EXPECT_EQ(castle().getSlotUnlock(), 3);
    EXPECT_EQ(player().getCurDiamond(), 0);
}
