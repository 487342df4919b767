#include "game/rules/player/user_notify.h"
#include "game/rules/raid/raid_system.h"
#include "tests/game/rules/player.h"

class Raids : public Player {
protected:
    Raids() {
        table("raid", R"({
            "air_ship": [{"num_quest": 2, "ratio": [1, 0, 1, 0]}, {"exp": 2, "num_quest": 3, "ratio": [1, 1, 1, 1]}],
            "missions": {
                "common": {"mill": {"time": 1.5, "gift": "money:gold:100|money:diamond:1", "slot": ["ranger:3", "-1:1"]},
                           "pond": {"time": 1, "gift": "money:gold:1", "slot": ["-1:1"], "unlock_by": "mill"}},
                "rare": {"moon": {"time": 1, "gift": "money:gold:1", "slot": ["-1:1"]}},
                "epic": {"mine": {"time": 2, "gift": "money:gold:1", "slot": ["-1:1"]}}}})");
        start();
        board().loadRaid();
    }
    static cRaidSystem& board() { return *cSingleton<cRaidSystem>::GetInstance(); }
    static cQuestRaid mission(const std::string& id) {
        for (const cQuestRaid& one : board().getListQuest())
            if (one._id == id) return one;
        return {};
    }
    static bool isCalling() {
        board().checkNotify();
        return cSingleton<cUserNotify>::GetInstance()->isNotifyFeature(cUserNotify::RAIDS);
    }
    static constexpr int kDay = 86400;
};

TEST_F(Raids, PayOnceWhenTheArmiesAreBack) {
    ASSERT_EQ(board().getNumRaid(), 2);
    cQuestRaid mill = mission("mill");
    EXPECT_FALSE(mill.startTime({"Archer"})) << "two have to go";
    EXPECT_FALSE(mill.startTime({"Archer", "Archer"}));
    EXPECT_TRUE(mill.startTime({"Archer", "Cat"}));
    EXPECT_FALSE(mill.startTime({"Mage", "Ninja"}));
    EXPECT_FALSE(mission("mine").startTime({"Cat"})) << "it is away";
    EXPECT_EQ(board().getTimeToClaim(), 5400);

    setNow(1000 + 3599);
    start();  // in a new run
    board().loadRaid();
    EXPECT_TRUE(board().isArmyInRaid("Cat"));
    board().finishQuest(mission("mill"));
    EXPECT_EQ(player().getCurGold(), 0);
    mill._raid.reduceTime(1800);
    mill._raid.reduceTime(1800);
    EXPECT_EQ(mill._raid.getTimeLeft(), 1);
    setNow(1000 + 3600);
    EXPECT_TRUE(isCalling());
    EXPECT_EQ(board().getTimeToClaim(), -1);

    for (int tap = 0; tap < 2; ++tap) board().finishQuest(mission("mill"));
    EXPECT_EQ(player().getCurGold(), 100);
    EXPECT_EQ(player().getCurDiamond(), 1);
    EXPECT_EQ(player().getGiftPoint(), 1);
    EXPECT_EQ(board().getAirShip().getCurExp(), 1);
    EXPECT_FALSE(isCalling() || board().isArmyInRaid("Cat"));
}

TEST_F(Raids, AreRenewedEachDay) {
    EXPECT_TRUE(mission("mine").startTime({"Cat"}));
    mission("mill").startTime({"Archer", "Mage"});
    setNow(1000 + 5400);
    board().finishQuest(mission("mill"));
    board().loadRaid();
    EXPECT_EQ(mission("mill").getState(), cQuestRaid::CLAIMED) << "it stays until the day is over";

    setNow(1000 + kDay - 10800);
    board().reduceTimeToReset(10800);
    board().reduceTimeToReset(10800);
    EXPECT_EQ(board().getTimeLeftReset(), 0);
    board().loadRaid();
    EXPECT_EQ(board().getTimeLeftReset(), kDay);
    EXPECT_EQ(mission("pond")._id, "pond") << "the mill was in its way";
    EXPECT_TRUE(mission("mine")._raid.isCanClaim()) << "nobody has claimed it yet";
    EXPECT_EQ(board().getNumRaid(), 2);

    setNow(100);
    EXPECT_EQ(mission("mine")._raid.getTimeLeft(), 7200) << "turning the clock back ends nothing";
    EXPECT_EQ(board().getTimeLeftReset(), kDay);
}

TEST_F(Raids, BeginAnewOnceAllAreClaimed) {
    for (int day = 1; day <= 6; ++day) {
        ASSERT_EQ(board().getNumRaid(), board().getAirShip().getNumQuest()) << "on day " << day;
        for (const cQuestRaid& quest : board().getListQuest())
            EXPECT_TRUE(board().startQuest(quest, {quest._id + " cat", quest._id + " archer"}));
        setNow(1000 + day * kDay);
        for (const cQuestRaid& quest : board().getListQuest()) board().finishQuest(quest);
        board().loadRaid();
    }
}

TEST_F(Raids, MakeTheAirShipGrow) {
    cAirShip ship;
    EXPECT_EQ(ship.getQuestType(), (std::vector{0, 2}));
    ship.addExp(1);
    ship.addExp(4);
    EXPECT_EQ(ship.getCurLevel(), 1);
    EXPECT_EQ(ship.getCurExp(), 3);
    EXPECT_EQ(ship.getRequireExp(), -1);
    ship.addExp(10);
    EXPECT_EQ(ship.getCurLevel(), 1);
    saved(db_raid2).setInt("air_ship_level", 7);  // of a larger table
    EXPECT_EQ(ship.getNumQuest(), 3);
}
