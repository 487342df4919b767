// Gifts for levels, rank points and battles won.
#include "game/rules/gifts/gift_track.h"

#include "game/core/data_base.h"
#include "game/rules/arena/pvp_user.h"
#include "tests/game/rules/player.h"

class GiftTracks : public Player {
protected:
    GiftTracks() {
        table("user_level", R"({"rewards": [{}, {}, {}]})");
        sheet(
            "rank_gifts/level_reward",
            "id,gifts,bp_gifts\n0,money:gold:1,money:gold:2\n1,broken,\n2,money:gold:3,\n3,money:gold:4,\n");
        sheet("rank_gifts/rank_reward",
              "id,gifts,point_require\n0,money:gold:1,0\n1,money:gold:1,100\n2,money:gold:1,300\n");
        sheet("rank_gifts/wining_reward",
              "id,gifts,bp_gifts,win_require\n0,money:gold:1,money:gold:2,0\n1,money:gold:3,money:gold:4,5\n"
              "2,money:gold:5,money:gold:6,10\n");
        start();
    }
    // A sign for each step's gift: - none, a ahead, p needs the pass, w waits, r ready, c claimed
    static std::string states(const GiftTrack& track, bool ofPass) {
        std::string signs;
        for (int step = 0; step < track.size(); ++step) signs += "-apwrc"[track.getState(step, ofPass)];
        return signs;
    }
    static std::string goldOf(const cListUnitContent& gifts) {
        std::string gold;
        for (const cUnitContent& gift : gifts._list) gold += std::to_string(gift._amount);
        return gold;
    }
};

TEST_F(GiftTracks, AreClaimedInOrderFreeBeforePass) {
    arena().setWinPoint(7);
    EXPECT_EQ(states(kWinGifts, false), "rwa");
    EXPECT_EQ(states(kWinGifts, true), "ppa");
    EXPECT_EQ(goldOf(kWinGifts.getDue(-1)), "13");
    saved(db_pvp).setInt("pvp_battle_pass", 1);
    EXPECT_EQ(states(kWinGifts, true), "wwa");
    EXPECT_EQ(goldOf(kWinGifts.getDue(7)), "1234");
    arena().claimWinGift(0);
    EXPECT_EQ(states(kWinGifts, false), "cwa");
    EXPECT_EQ(states(kWinGifts, true), "rwa");
    arena().claimWinGiftBP(0);
    EXPECT_EQ(states(kWinGifts, false), "cra");
    arena().claimWinGift(1);
    arena().claimWinGiftBP(1);
    EXPECT_EQ(kWinGifts.getNext(), -1);
}

TEST_F(GiftTracks, OfLevelsAreClaimedInAnyOrderAndEndWithTheTable) {
    saved(db_user).setInt("user_level", 2);
    EXPECT_EQ(states(kLevelGifts, false), "r-r") << "a broken gift is none";
    EXPECT_EQ(states(kLevelGifts, true), "p--");
}

TEST_F(GiftTracks, MeasureTheWayInSteps) {
    for (auto [points, steps] : {std::pair{0, 1.f}, {50, 1.5f}, {100, 2}, {250, 2.75f}, {300, 3}, {999, 3}})
        EXPECT_EQ(kRankGifts.getProgress(points), steps) << points;
}

TEST_F(GiftTracks, KeepWhatWasEarnedWhenTheSeasonEnds) {
    arena().setSeason(2);
    EXPECT_EQ(arena().getSeasonOver(), 0) << "the player has won nothing in it";
    arena().setWinPoint(5);
    arena().claimWinGift(0);
    arena().setSeason(3);
    EXPECT_EQ(arena().getSeasonOver(), 2);
    EXPECT_EQ(states(kWinGifts, false), "raa");
    arena().setWinPoint(1);
    arena().setSeason(4);
    EXPECT_EQ(goldOf(arena().getSeasonGifts()), "31") << "of both seasons";
}

TEST_F(GiftTracks, KeepWhatThePassHasEarnedWhenItEndsBeforeTheSeason) {
    setNow(0);
    arena().buyBattlePass();
    arena().setWinPoint(7);
    setNow(31 * 86400);
    EXPECT_FALSE(arena().isBattlePass());
    arena().setWinPoint(12);
    arena().setSeason(2);
    EXPECT_EQ(goldOf(arena().getSeasonGifts()), "12345");
    arena().setWinPoint(1);
    arena().setSeason(3);
    EXPECT_EQ(goldOf(arena().getSeasonGifts()), "123451");
}

TEST_F(GiftTracks, KeepWhatThePassHasEarnedInAnOlderGame) {
    saved(db_pvp).loadData("pvp_battle_pass:1;win_point:7;");
    arena().setSeason(2);
    EXPECT_EQ(goldOf(arena().getSeasonGifts()), "1234");
}

TEST_F(GiftTracks, NeedAPassThatNoWrongClockEnds) {
    setNow(0);
    arena().buyBattlePass();
    setNow(40 * 86400);
    arena().checkEndBattlePass();
    EXPECT_FALSE(arena().isBattlePass());
    EXPECT_FALSE(arena().isPassOver()) << "nobody is told so by a device alone";
    player().setTimeLocalLogin(cUtils::getCurTime());
    player().setTimeServerLogin(int(Clock::unixTime()) - 20 * 86400);
    EXPECT_TRUE(arena().isBattlePass()) << "as soon as the server has told the time";
    player().setTimeServerLogin(int(Clock::unixTime()));
    EXPECT_TRUE(arena().isPassOver());
    int gold = player().getCurGold();
    arena().endPassOver();
    EXPECT_EQ(player().getCurGold(), gold + 2) << "what its levels have still to give";
    EXPECT_EQ(states(kLevelGifts, true), "c--");
    EXPECT_FALSE(arena().isPassOver());
    player().setTimeServerLogin(0);
    setNow(20 * 86400);
    EXPECT_TRUE(arena().isBattlePass()) << "or the clock is right again";
    EXPECT_EQ(arena().getPassDaysLeft(), 10);
}

TEST_F(GiftTracks, NeedAPassThatBeginsWithTheServersTimeIfOnlyADevicesWasKnown) {
    constexpr int kDay = 86400;
    auto logIn = [](int daysAhead) {
        player().setTimeLocalLogin(cUtils::getCurTime());
        player().setTimeServerLogin(int(Clock::unixTime()) + daysAhead * kDay);
        arena().checkEndBattlePass();
    };
    setNow(0);
    arena().buyBattlePass();
    EXPECT_EQ(arena().getPassDaysLeft(), 30);
    setNow(31 * kDay);
    EXPECT_FALSE(arena().isBattlePass()) << "who never gets online has it as long as others";
    setNow(kDay);
    for (auto [daysAhead, daysLeft] : {std::pair{40, 30}, {50, 20}}) {
        logIn(daysAhead);
        EXPECT_EQ(arena().getPassDaysLeft(), daysLeft);
    }
}

TEST_F(GiftTracks, OpenATierForWhatItCosts) {
    table("game_init", R"({"skip_tier_price": 60})");
    start();
    own("money:diamond:100");
    arena().setWinPoint(3);
    EXPECT_TRUE(arena().skipTier());
    EXPECT_EQ(player().getCurDiamond(), 40);
    EXPECT_FALSE(arena().skipTier());
    EXPECT_EQ(told(), "diamond");
    EXPECT_EQ(arena().getWinPoint(), 8);
}
