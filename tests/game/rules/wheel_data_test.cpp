#include "game/rules/gifts/wheel_data.h"

#include <set>

#include "game/core/random.h"
#include "tests/game/rules/player.h"

class Wheel : public Player {
protected:
    Wheel() {
        table("data_config",
              R"({"wheel_roll": {"gold_jack": ["100", "200", "300"], "price_to_roll": "10+2^1"}})");
        std::string gifts = "id,type,id_gift,number,stage_unlock,day_unlock\n";
        for (int i = 0; i < 12; ++i) gifts += format("%d,money,gold,%d,-1,-1\n", i, 1000 + i);
        gifts +=
            "12,money,gold,1,5,-1\n13,money,gold,2,-1,7\n14,money,gold,3,-1,0\n15,material_skill,roar,4,-1,-"
            "1\n16,material_skill,purr,5,-1,-1\n17,material_skill,of_no_cat,6,3,-1\n";
        sheet("wheel/gifts", gifts);
        army("Tiger", R"("unlocked": "location:-:50", "talents": {"roar": {}})");
        army("Cat", R"("talents": {"purr": {}})");
    }
    static cWheelData& wheel() { return *cSingleton<cWheelData>::GetInstance(); }
};

TEST_F(Wheel, ShowsTenDifferentGiftsForThePlayer) {
    start();
    saved(db_stage_level).setInt("Stage_1", 3);
    list().unlockArmy("Cat", true);
    saved(db_talents).setInt("purr", 2);                       // all that there is to learn
    for (auto [day, count] : {std::pair{2, 13u}, {3, 14u}}) {  // Saturday, 2 January 2010, and Sunday
        setNow(day * 86400);
        wheel().rollFree();
        std::set<std::string> seen;
        for (int i = 0; i < 40; ++i) {
            auto gifts = wheel().getListGifts();
            EXPECT_EQ(std::set<std::string>(gifts.begin(), gifts.end()).size(), 10u);
            seen.insert(gifts.begin(), gifts.end());
            wheel().rollFree();
        }
        EXPECT_EQ(seen.size(), count);
    }
    saved(db_wheel).updateString("gifts_list", "0,1,99");
    EXPECT_EQ(wheel().getListGifts().size(), 10u) << "the table has become shorter";
}

TEST_F(Wheel, GivesWhatItWillShow) {
    start();
    own("money:diamond:34");
    std::set<int> sectors;
    int day = 1, jackpots = 0, most = 0;
    for (int spins = 0; spins < 2000; ++spins) {
        setNow(day++ * 86400);
        auto gifts = wheel().getListGifts();
        int gold = player().getCurGold();
        auto stop = wheel().spin(1);
        ASSERT_TRUE(stop);
        sectors.insert(stop->sector);
        jackpots = stop->sector == cWheelData::JACKPOT ? jackpots + 1 : 0;
        most = std::max(most, jackpots);
        bool isGift = stop->sector != cWheelData::JACKPOT && stop->sector != cWheelData::FREE_SPIN;
        EXPECT_EQ(wheel().isFreeRoll(), !isGift);
        int won = stop->sector == cWheelData::JACKPOT ? 200 : isGift ? stop->gift._amount : 0;
        EXPECT_EQ(player().getCurGold() - gold, won);
        if (isGift) {
            size_t place = size_t(stop->sector - (stop->sector > 6 ? 2 : 1));
            EXPECT_EQ(stop->gift.getRewardInfo(), gifts[place]);
        }
    }
    EXPECT_EQ(sectors.size(), size_t(cWheelData::SECTORS));
    EXPECT_GE(most, 2) << "one can follow another";
    EXPECT_EQ(player().getCurDiamond(), 34);
}

TEST_F(Wheel, CostsMoreWithEachSpinOfADay) {
    start();
    own("money:diamond:34");
    auto spin = [] {
        saved(db_wheel).setInt("is_free_roll", 0);
        return wheel().spin(0).has_value();
    };
    for (int left : {34, 24, 12}) {
        EXPECT_TRUE(spin());
        EXPECT_EQ(player().getCurDiamond(), left);
    }
    EXPECT_FALSE(spin());
    EXPECT_EQ(told(), "diamond");
    setNow(1000 + 86400);
    EXPECT_TRUE(spin());
    EXPECT_EQ(wheel().getPriceToRoll(), 10);
    setNow(10);
    EXPECT_EQ(wheel().getTimeLeftFree(), 86400) << "turning the clock back is no way to a free spin";
}
