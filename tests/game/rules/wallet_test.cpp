#include "tests/game/rules/player.h"

class Wallet : public Player {
protected:
    Wallet() { start(); }
};

TEST_F(Wallet, PaysWhatItHoldsOrNothing) {
    player().addGold(40);
    player().addDiamond(40);
    player().addCrystal(40);
    heard();
    EXPECT_FALSE(player().reduceGold(50));
    EXPECT_FALSE(player().reduceDiamond(50));
    EXPECT_FALSE(player().reduceCrystal(50));
    EXPECT_FALSE(player().reduceGold((1LL << 32) + 1)) << "counted in 64 bits";
    EXPECT_FALSE(player().reduceGold(-5)) << "nobody is paid for buying";
    EXPECT_EQ(heard(), "");
    EXPECT_TRUE(player().reduceGold(40));
    EXPECT_TRUE(player().reduceDiamond(30));
    EXPECT_TRUE(player().reduceCrystal(10));
    EXPECT_EQ(heard(), "gold_reduce -40 diamond_reduce -30 ");
    EXPECT_EQ(player().getCurGold(), 0);
    EXPECT_EQ(player().getCurDiamond(), 10);
    EXPECT_EQ(player().getCurCrystal(), 30);

    player().addGold(2'000'000'000);
    player().addGold(2'000'000'000);
    EXPECT_EQ(player().getCurGold(), INT32_MAX) << "full, not overflown";
}

TEST_F(Wallet, RemembersTheMostDiamonds) {
    saved(db_user).setInt("diamond_init", 100);
    saved(db_user).setInt("diamond_peak", 120);
    player().addDiamond(30);
    player().addDiamond(-50);
    EXPECT_EQ(heard(), "diamond_added 30 diamond_added -50 ");
    start();
    EXPECT_EQ(player().getCurDiamond(), 80);
    EXPECT_EQ(saved(db_user).getInt("diamond_peak"), 130);
}

TEST_F(Wallet, TurnsVipPointsIntoLevels) {
    struct Case {
        int level, points, added, newLevel, rest;
    };
    for (auto [level, points, added, newLevel, rest] :
         {Case{0, 90, 9, 0, 99}, {0, 90, 600, 2, 20}, {0, 0, 13670, 4, 0}, {4, 5, 20000, 4, 20005}}) {
        saved(db_user).setInt("VIP_LEVEL", level);
        saved(db_user).setInt("VIP_POINT", points);
        player().addVipPoint(added);
        EXPECT_EQ(player().getCurVipLevel(), newLevel) << added;
        EXPECT_EQ(player().getCurVipPoint(), rest) << added;
    }
}

TEST_F(Wallet, KeepsWhoThePlayerIs) {
    std::string id = player().getUserId(), session = cUserProfiler::getSessionId();
    EXPECT_EQ(id.substr(0, 7), "player_");
    EXPECT_EQ(player().getUserIdEncode(), id.substr(7));
    EXPECT_EQ(session.size(), 36u);
    EXPECT_EQ(player().getPlayerName(), "Anomyous");
    start();
    EXPECT_EQ(player().getUserId(), id);
    EXPECT_EQ(cUserProfiler::getSessionId(), session);

    settings.setText("UserIDLeaderBoard", "old id");
    settings.setText("UserNameLeaderBoard", "Old Tom");
    EXPECT_EQ(player().getUserId(), id);
    EXPECT_EQ(player().getPlayerName(), "Old Tom");
    saved(db_user).clear();
    start();
    EXPECT_EQ(player().getUserId(), "old id");
    EXPECT_EQ(saved(db_user).getString("user_id"), "old id");
}

TEST_F(Wallet, CountsSlotsOnHandByTheBalance) {
    player().setNumMisc("slot_on_hand", 7);
    player().addNumMisc("other", 7);
    EXPECT_EQ(player().getNumMisc("slot_on_hand"), balance().getSlotOnHand());
    EXPECT_EQ(player().getNumMisc("other"), 7);
}
