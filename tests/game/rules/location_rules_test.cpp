#include <set>

#include "game/core/data_base.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/wave_gold_endless.h"
#include "tests/game/rules/player.h"

TEST_F(Player, GetsFixedGiftsForStagesFirstAndThenOthers) {
    table("gift_stage", R"({"location_1": {"fixed": ["a", "b"], "random": ["c"]}})");
    start();
    cLocationMap map;
    for (auto [due, gift] : {std::pair{5, "a"}, {10, "b"}, {20, "c"}, {30, "c"}}) {
        map.setCurStage(1, due - 1);
        EXPECT_FALSE(map.isCanClaimGift(1)) << due;
        map.setCurStage(1, due);
        EXPECT_TRUE(map.isCanClaimGift(1)) << due;
        EXPECT_EQ(map.getGifts(1), gift);
        map.claimGift(1);
    }
}

TEST_F(Player, HasTheSlotsOfStagesWonBeforeTheTableGaveThem) {
    table("triggers",
          R"({"level_unlock": {"stage1_1": {"army_unlock": "Cat"}, "stage1_30": {"slot_on_field": 11},
                          "stage2_5": {"slot_on_field": 12}, "stage2_12": {"slot_on_field": 13}}})");
    start();
    cLocationMap map;
    auto slots = [] { return player().getNumMisc("slot_on_field"); };
    saved(db_misc).setInt("slot_on_field", 10);
    for (auto [meadow, desert, expected] :
         {std::tuple{29, 0, 10}, {220, 11, 12}, {220, 12, 13}, {0, 0, 13}}) {
        map.setCurStage(1, meadow);
        map.setCurStage(2, desert);
        map.catchUpSlots();
        EXPECT_EQ(slots(), expected);
    }
}

TEST_F(Player, FindsOneGoldZombieForEachInterval) {
    table("game_init", R"({"gold_endless": {"minute_refesh_gold": 10}})");
    start();
    struct Case {
        int waiting, then, nextIn;
        const char* why;
    };
    for (auto [waiting, then, nextIn, why] : {Case{2, 4, 500, "two have come, and the third is on its way"},
                                              Case{3, 5, 0, "the tower is full"}, Case{5, 5, 0, "it was"}}) {
        saved(db_wave_gold).setInt("cur_zombies_avail", waiting);
        saved(db_wave_gold).setInt("last_time_update", 10000);
        setNow(11300);
        cWaveGoldEndless zombies;
        zombies.checkZombies();
        EXPECT_EQ(zombies.getCurZombiesAvail(), then) << why;
        EXPECT_EQ(zombies.getTimeLeftRefesh(), nextIn) << why;
    }
}

TEST_F(Player, SeesTheSameGiftUntilItIsClaimed) {
    table("gift_stage", R"({"location_1": {"fixed": [], "random": ["c", "d", "e"]}})");
    start();
    std::set<std::string> seen;
    for (int claims = 0; claims < 40; ++claims) {
        cLocationMap().claimGift(1);
        std::string gift = cLocationMap().getGifts(1);
        for (int look = 0; look < 5; ++look) EXPECT_EQ(cLocationMap().getGifts(1), gift);
        seen.insert(gift);
    }
    EXPECT_EQ(seen.size(), 3u);
}
