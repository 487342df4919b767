// Leagues, seasons and rewards of the arena.
#include "game/rules/arena/pvp_user.h"
#include "game/core/data_base.h"
#include "tests/game/rules/player.h"

class PvPUser : public Player {
protected:
    PvPUser() {
        table("pvp", R"({"rank_league": [
            {"point_demote": -1, "point_promote": 100},
            {"point_demote": 98, "point_promote": 200, "can_be_demoted": true},
            {"point_demote": 199, "point_promote": 300}]})");
        sheet("rank_gifts/rank_reward", "id,gifts,point_require\n0,money:gold:1,100\n1,money:gold:1,300\n");
        sheet("rank_gifts/wining_reward", "id,gifts,win_require\n0,money:gold:1,1\n1,money:gold:1,5\n");
        start();
    }
    static void logIn(const std::string& reply) {
        ulo::Json login;
        ASSERT_TRUE(login.LoadData(reply));
        arena().loadFromServer(login);
    }
};

TEST_F(PvPUser, RisesAndFallsByOneLeagueAtATime) {
    struct Case {
        int league, points, delta, newLeague, newPoints;
        bool canDrop;
    };
    for (auto [league, points, delta, newLeague, newPoints, canDrop] : {
             Case{0, 98, 5, 1, 103, true},
             Case{0, 98, 500, 1, 598, true},
             Case{2, 299, 5, 2, 304, true},
             Case{1, 105, -5, 1, 100, true},
             Case{1, 105, -6, 0, 99, true},
             Case{2, 210, -15, 2, 200, false},
             Case{2, 150, -3, 2, 200, false},
             Case{0, 2, -3, 0, 0, false},
             Case{7, 50, -60, 7, 0, true},
         }) {
        arena().setRankLeague(league);
        arena().updateRankScore(points);
        bool mayDrop = false;
        int floor = -1;
        arena().updateScoreEndGame(delta, mayDrop, floor);
        EXPECT_EQ(arena().getRankLeague(), newLeague) << points << " " << delta;
        EXPECT_EQ(arena().getRankPoint(), newPoints) << points << " " << delta;
        EXPECT_EQ(mayDrop, canDrop) << points << " " << delta;
        EXPECT_EQ(floor, canDrop ? -1 : newPoints);
    }
}

TEST_F(PvPUser, PaysForABattleThatWasLeft) {
    arena().updateRankScore(180);
    arena().setRankLeague(1);
    logIn(R"({"pvp": {"score": 500, "power": 7}})");
    EXPECT_EQ(arena().getRankPoint(), 500);
    EXPECT_EQ(arena().getRankLeague(), 2);
    EXPECT_EQ(arena().getCurPower(), 7);
    for (int points : {485, 485}) {
        cDataBase::getTable(db_pvp)->setBool("is_quit_pvp", points == arena().getRankPoint() - 15);
        logIn(R"({"pvp": {"score": 485}})");
        EXPECT_EQ(arena().getRankPoint(), points);
    }
    logIn("{}");
    EXPECT_EQ(arena().getRankPoint(), 485) << "nothing was said of it";
    logIn(R"({"pvp": "none"})");
    EXPECT_EQ(arena().getRankPoint(), 0);
}

TEST_F(PvPUser, GoesOnWithTheServersPointsOnceTheyAreNewerThanAResultThatWaits) {
    struct Case {
        const char* what;
        std::vector<int> sent;
        bool hasLeft;
        int there, points;
        bool waits;
    };
    for (auto& [what, sent, hasLeft, there, points, waits] : {
             Case{"nothing has arrived", {129, 143}, false, 115, 143, true},
             {"the first of two has", {129, 143}, false, 129, 143, true},
             {"the last has, but not the reply", {129, 143}, false, 143, 143, false},
             {"another device has gone on", {129}, false, 500, 500, false},
             {"the new season has lowered them", {129}, false, 50, 50, false},
             {"a battle was left, and both have noticed", {129}, true, 100, 114, true},
             {"the server has noticed it at two logins", {129}, true, 85, 114, true},
             {"a battle was left, but another device has gone on", {129}, true, 485, 485, false},
             {"the same, and nothing waits", {}, true, 485, 485, false},
         }) {
        logIn(R"({"pvp": {"score": 115}})");
        for (int score : sent) {
            arena().updateRankScore(score);
            cPvPUser::setUnsentResult("result");
            cPvPUser::noteSending(score);
        }
        cDataBase::getTable(db_pvp)->setBool("is_quit_pvp", hasLeft);
        for (int start = 0; start < 2; ++start) {  // the second changes nothing
            logIn(format(R"({"pvp": {"score": %d}})", there));
            EXPECT_EQ(arena().getRankPoint(), points) << what;
            EXPECT_EQ(!cPvPUser::getUnsentResult().empty(), waits) << what;
        }
        cPvPUser::forgetResults();
    }
}

TEST_F(PvPUser, TellsTheServerOnceItHasTakenMoreForABattleThatWasLeft) {
    struct Case {
        const char *what, *reply;
        int points;
        std::string told;
    };
    for (auto& [what, reply, points, told] : {
             Case{"the same", R"({"pvp": {"score": 100}})", 100, ""},
             {"an answer was lost, so it has taken twice", R"({"pvp": {"score": 85}})", 100,
              "lose_pvp|100|0|"},
             {"another device has won meanwhile", R"({"pvp": {"score": 114}})", 114, ""},
             {"it knows nothing of the player any more", R"({"pvp": "none"})", 0, ""},
         }) {
        logIn(R"({"pvp": {"score": 115}})");
        cDataBase::getTable(db_pvp)->setBool("is_quit_pvp", true);
        for (int start = 0; start < 2; ++start) logIn(reply);
        EXPECT_EQ(arena().getRankPoint(), points) << what;
        EXPECT_EQ(cPvPUser::getUnsentResult(), told) << what;
        cPvPUser::forgetResults();
    }
}

TEST_F(PvPUser, KeepsAResultOfAnOlderGameUnlessTheServerHasMorePoints) {
    for (auto [there, points] : {std::pair{15, 29}, {500, 500}}) {
        arena().updateRankScore(29);
        cPvPUser::setUnsentResult("result");
        logIn(format(R"({"pvp": {"score": %d}})", there));
        EXPECT_EQ(arena().getRankPoint(), points);
        cPvPUser::forgetResults();
    }
}

TEST_F(PvPUser, BeginsEachSeasonWithoutWinsAndRewards) {
    auto season = [](int number, int secondsLeft) {
        logIn(format(R"({"pvp_season": "{\"season\": %d, \"end_season\": {\"_seconds\": %d}}"})", number,
                     secondsLeft));
    };
    setNow(0);
    EXPECT_EQ(arena().getSeasonEnd(), "???");
    arena().increaseWinPoint();
    EXPECT_TRUE(arena().isNotifyWinGift());
    arena().claimWinGift(0);
    EXPECT_FALSE(arena().isNotifyWinGift());
    season(1, 86401);
    EXPECT_EQ(arena().getSeasonLeft(), 2);
    setNow(3600);
    EXPECT_EQ(arena().getSeasonSecondLeft(), 82801) << "the season goes on while the player is elsewhere";
    EXPECT_EQ(arena().getSeasonLeft(), 1);
    EXPECT_EQ(arena().getWinPoint(), 1);
    season(2, -5);
    EXPECT_EQ(arena().getSeasonLeft(), 0);
    EXPECT_EQ(arena().getWinPoint(), 0);
    EXPECT_FALSE(arena().isWinGiftClaimed(0));
}

TEST_F(PvPUser, TellsHowFarTheNextRewardIs) {
    arena().updateRankScore(200);
    EXPECT_EQ(arena().getNextRankGiftId(), 0);
    arena().setClaimedRankGift(0);
    EXPECT_EQ(arena().getNextRankGiftId(), -1);
    EXPECT_EQ(arena().getPercentToClaimRankGift(), 50);
    EXPECT_EQ(arena().getPercentToClaimRankGift(300), 100);
}
