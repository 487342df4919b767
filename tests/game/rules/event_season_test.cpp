#include "game/rules/season/event_season.h"

#include "game/rules/season/event_season_obj.h"
#include "tests/game/rules/player.h"

class SeasonEvent : public Player {
protected:
    SeasonEvent() {
        sheet(
            "event/event_season",
            "event_id,unlock_by_day,hour_avail,limit,gift,unlock_by_event,material_0,material_1,material_2\n"
            "bell,0,72,2,money:gold:100,-1,event_material:item_1:5,event_material:item_1:5,\n"
            "star,0,48,1,money:gold:1,bell,,,\n"
            "moon,1,48,1,money:gold:1,-1,,event_material:item_2:1,\n"
            "late,3,90,5,money:gold:1,-1,,,\n");
        sheet("event/daily_gift", "id,gifts\n0,money:gold:10\n1,money:gold:20\n");
        table("game_init", R"({"next_season_gift_price": 75})");
        start();
        announce("winter");
    }
    static cEventSeason& season() { return *cSingleton<cEventSeason>::GetInstance(); }
    // Begins a day after its announcement, runs for three, and closes a day later.
    static int announce(const std::string& id, int64_t announced = kAnnounced, int version = 24) {
        std::string event =
            format(R"({'client_version': %d, 'event_id': '%s', 'time_start': {'_seconds': %d}, )", version,
                   id, announced) +
            "'hour_to_start': 24, 'hour_to_end': 72, 'hour_to_close': 24}";
        ulo::Json reply;
        reply.LoadData(R"({"event_season": ")" + cUtils::replaceString(event, "'", "\\\"") + "\"}");
        season().loadFromServer(reply);
        return season().getCurState();
    }
    static int stateAt(int hours) {
        setNow(kAnnounced + hours * 3600);
        cSingleton<cEventSeason>::DeleteInstance();  // the next run
        return announce("winter");
    }
    std::string offered() {
        std::string ids;
        for (auto& gift : season().getListEvent()) ids += gift->getEventId() + " ";
        return ids;
    }
    static constexpr int kAnnounced = 1000;
};

TEST_F(SeasonEvent, RunsOnTheServersClock) {
    using Season = cEventSeason;
    for (auto [hours, state] : {std::pair{-1, Season::CLOSED},
                                {23, Season::ANNOUNCED},
                                {24, Season::RUNNING},
                                {95, Season::RUNNING},
                                {96, Season::ENDED},
                                {120, Season::CLOSED}})
        EXPECT_EQ(stateAt(hours), state) << hours;
    setNow(kAnnounced + 30 * 3600);
    cSingleton<cEventSeason>::DeleteInstance();
    EXPECT_EQ(announce("winter", cUtils::MILLISECONDS_OF_1_1_2010 + kAnnounced), Season::RUNNING);
    EXPECT_EQ(announce("summer", kAnnounced, 25), Season::NEEDS_UPDATE);
    EXPECT_EQ(season().getEventSeasonID(), "winter");

    season().addMaterial("item_1", 5);
    announce("winter");
    EXPECT_EQ(season().getMaterial("item_1"), 5);
    announce("summer");
    EXPECT_EQ(season().getMaterial("item_1"), 0);
}

// The player stays in the game while the event begins and ends.
TEST_F(SeasonEvent, GoesOnWithTheClockAfterTheLogin) {
    stateAt(23);
    for (auto [hours, state] : {std::pair{23, cEventSeason::ANNOUNCED},
                                {24, cEventSeason::RUNNING},
                                {96, cEventSeason::ENDED},
                                {120, cEventSeason::CLOSED}}) {
        setNow(kAnnounced + hours * 3600);
        EXPECT_EQ(season().getCurState(), state) << hours;
    }
}

TEST_F(SeasonEvent, TradesItsMaterialsForGifts) {
    stateAt(24);
    EXPECT_EQ(offered(), "bell ");
    cEventSeasonObj bell("bell");
    season().addMaterial("item_1", 9);
    EXPECT_FALSE(bell.claimEvent());
    EXPECT_EQ(told(), "material");
    season().addMaterial("item_1", 21);
    EXPECT_EQ(season().getNumNotifyClaim(), 1);
    for (bool isGiven : {true, true, false}) EXPECT_EQ(bell.claimEvent(), isGiven);
    EXPECT_EQ(player().getCurGold(), 200);
    EXPECT_EQ(season().getMaterial("item_1"), 10);
    EXPECT_EQ(offered(), "star ") << "it comes when there are no more bells";

    EXPECT_EQ(cEventSeasonObj("moon").getTimeEventLeft(), -1);
    stateAt(48);
    EXPECT_EQ(cEventSeasonObj("moon").getTimeEventLeft(), 48 * 3600);
    EXPECT_EQ(offered(), "moon star ");
    EXPECT_TRUE(season().isNotifyNewEvent());
    season().updateDayNewEvent();
    EXPECT_FALSE(season().isNotifyNewEvent());
}

TEST_F(SeasonEvent, TradesUntilItCloses) {
    stateAt(24);
    season().addMaterial("item_1", 20);
    cEventSeasonObj bell("bell");
    setNow(kAnnounced + 96 * 3600 - 1);
    EXPECT_TRUE(bell.claimEvent());
    setNow(kAnnounced + 96 * 3600 + 1);
    EXPECT_FALSE(bell.claimEvent()) << "its own time is over";
    for (auto [hours, isGiven] : {std::pair{119, true}, {120, false}}) {
        setNow(kAnnounced + hours * 3600);
        EXPECT_EQ(cEventSeasonObj("late").claimEvent(), isGiven) << hours;
    }
    EXPECT_EQ(season().getMaterial("item_1"), 10);
}

TEST_F(SeasonEvent, HasAGiftForEachDay) {
    stateAt(24);
    EXPECT_TRUE(season().isDailyGiftDue());
    for (int tap = 0; tap < 2; ++tap) season().claimDailyGift(false);
    EXPECT_EQ(player().getCurGold(), 10);
    EXPECT_EQ(season().getTimeDailyLeft(), 86400);
    EXPECT_FALSE(season().buyDailyGift());
    own("money:diamond:150");
    EXPECT_TRUE(season().buyDailyGift());
    EXPECT_FALSE(season().buyDailyGift()) << "that was the last one";
    EXPECT_EQ(player().getCurGold(), 30);
    EXPECT_EQ(player().getCurDiamond(), 75);
    setNow(kAnnounced + 48 * 3600);
    EXPECT_FALSE(season().isDailyGiftDue()) << "nor does a badge promise another one";
}

TEST_F(SeasonEvent, GivesNothingForADayAfterItsEnd) {
    stateAt(96);
    own("money:diamond:75");
    season().claimDailyGift(false);
    EXPECT_FALSE(season().buyDailyGift());
    EXPECT_EQ(player().getCurGold(), 0);
    EXPECT_EQ(player().getCurDiamond(), 75);
}
