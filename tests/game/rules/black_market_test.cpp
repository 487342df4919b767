#include "game/rules/shop/black_market.h"

#include <set>

#include "game/core/data_base.h"
#include "tests/game/rules/player.h"

TEST_F(Player, SeesEachSetOfTheSalesmanBeforeOneComesAgain) {
    table("black_market", "[[], [], []]");
    start();
    cBlackMarket market;
    std::set<int> shown;
    int last = -1;
    for (int now : {1000, 1000 + 43200, 1000 + 2 * 43200}) {
        setNow(now);
        market.checkLoad();
        shown.insert(last = market.getGiftIdx());
        EXPECT_FALSE(market.isBought(2));
        market.setBought(2);
        setNow(now + 43199);
        market.checkLoad();
        EXPECT_EQ(market.getGiftIdx(), last);
        EXPECT_TRUE(market.isBought(2));
    }
    EXPECT_EQ(shown, (std::set{0, 1, 2}));

    setNow(500);
    market.checkLoad();
    EXPECT_EQ(market.getTimeRefeshLeft(), 43200) << "the clock was ahead, and nobody waits for years";

    table("black_market", "[[]]");  // fewer than were shown
    saved(db_black_market).setInt("gift_idx", 2);
    start();
    market.checkLoad();
    EXPECT_EQ(market.getGiftIdx(), 0);
}
