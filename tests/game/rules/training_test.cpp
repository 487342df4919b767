#include "game/rules/castle/training.h"

#include "game/rules/goods/list_unit_content.h"
#include "tests/game/rules/player.h"

class Training : public Player {
protected:
    Training() {
        table("training", R"({"time_to_train": 60, "exp_acquire": "90+10^1", "exp_bonus_premium": 20,
            "gold_per_exp": 2.5, "level_army_limit": "5+1^1",
            "material": ["castle_material:wood:5|0+2^1", "castle_material:wood:1"]})");
        army("Cat", R"("unlocked": "location:-:0")");
        start();
        list().checkUnlockArmy(false);
    }
    static cTraining& barracks() { return *player().getTraining(); }
};

TEST_F(Training, BringsExperienceOnce) {
    EXPECT_TRUE(barracks().startTrain(1, "Cat"));
    EXPECT_FALSE(barracks().startTrain(1, "Other")) << "the place is taken";
    EXPECT_FALSE(barracks().startTrain(2, "Other"));
    EXPECT_EQ(heard(), "update_slot_train ");
    start();
    EXPECT_TRUE(barracks().isTraining());
    EXPECT_EQ(barracks().getTimeEndTrain(1), 4600);
    setNow(4599);
    EXPECT_FALSE(barracks().isTrainingFinish(1));
    setNow(4600);
    EXPECT_TRUE(barracks().isTrainingFinish(1));
    EXPECT_EQ(barracks().acquireTrain(1), 120);
    EXPECT_EQ(barracks().acquireTrain(1), 0);
    EXPECT_FALSE(barracks().isTraining());
    saved(db_training).updateString("army_slot_0", "Dodo");
    EXPECT_TRUE(barracks().startTrain(0, "Cat")) << "nobody waits for a cat that is no more";
    EXPECT_EQ(get("Cat").getCurLevel() * 1000 + get("Cat").getCurExp(), 2020)
        << "120, of which 100 made a level";
}

TEST_F(Training, EndsForEachCatInItsOwnTime) {
    for (int slot : {0, 1}) {
        setNow(1000 + 600 * slot);
        EXPECT_TRUE(barracks().startTrain(slot, "Cat"));
    }
    for (int slot : {0, 1}) EXPECT_EQ(barracks().getTimeLeft(slot), 3000 + 600 * slot);
}

TEST_F(Training, IsFinishedForGoldByTheMinutesLeft) {
    barracks().startTrain(0, "Cat");
    for (auto [now, price] :
         {std::pair{1000, 245}, {1000 + 1800, 120}, {4600 - 59, 1}, {4600, 0}, {-800, 245}}) {
        setNow(now);
        EXPECT_EQ(barracks().getPriceToSkip(0), price) << now;
    }
    barracks().acquireTrain(0);
    EXPECT_EQ(barracks().getTotalPriceToSkip(), 0) << "paid once is enough";
}

TEST_F(Training, GoesFurtherInAHigherBarrack) {
    own("castle_material:wood:7");
    barracks().upgradeBarrack();
    EXPECT_EQ(told(), "material") << "5 + 2 + 1 wood";
    EXPECT_EQ(castle().getMaterialNum("wood"), 7);
    own("castle_material:wood:1");
    barracks().upgradeBarrack();
    start();
    EXPECT_EQ(barracks().getLevelBarrack(), 2);
    EXPECT_EQ(castle().getMaterialNum("wood"), 0);
    EXPECT_EQ(barracks().getExpToAcquire(0), 110);
    EXPECT_EQ(barracks().getNextExpToAcquire(), 120);
    EXPECT_EQ(barracks().getLevelArmyLimit(), 7);
    EXPECT_EQ(barracks().getNextLevelArmyLimit(), 8);
    saved(db_training).setInt("level_barrack", 3);
    EXPECT_EQ(barracks().getBarrackRequire(10), 6) << "which lets cats below level 11 in";
    EXPECT_EQ(barracks().getBarrackRequire(2), 4);
    table("training", R"({"level_army_limit": "5"})");
    start();
    EXPECT_GT(barracks().getBarrackRequire(10), 4) << "never, but it answers";
}
