#include <limits>

#include "game/rules/goods/list_unit_content.h"
#include "game/rules/season/event_season.h"
#include "game/rules/spells/user_item.h"
#include "tests/game/rules/player.h"

// Records as tables write them, and prices.
class Records : public Player {
protected:
    Records() { start(); }
};

TEST_F(Records, AreReadFromTheirText) {
    struct {
        const char* text;
        int result, type;
        const char* id;
        int amount;
        float real;
    } cases[] = {
        {"money:gold:100", 1, content_money, "gold", 100, 100},
        {"money:gold:-3", 1, content_money, "gold", -3, -3},
        {"money:gold:2.5", 1, content_money, "gold", 3, 2.5f},
        {"money:gold:-2.5", 1, content_money, "gold", -2, -2.5f},
        {"gem:ruby:7-7", 1, content_gem, "ruby", 7, 0},
        {"gem:ruby:20-10", 1, content_gem, "ruby", 20, 0},
        {"money:iap:pack_1", 1, content_money, "iap", 0, 0},
        {"money:gold:pack_1", 0, content_money, "gold", 0, 0},
        {"material_army:Archer:10", 1, content_material_army, "Archer", 10, 10},
        {"coin:gold:5", 2, content_money, "", 0, 0},
        {"money:gold", -1, content_money, "", 0, 0},
        {"a:b:c:d", -1, content_money, "", 0, 0},
        {"", -1, content_money, "", 0, 0},
    };
    for (auto& expected : cases) {
        SCOPED_TRACE(expected.text);
        cUnitContent content;
        EXPECT_EQ(content.load(expected.text), expected.result);
        EXPECT_EQ(content.getIsValid(), expected.result != -1);
        EXPECT_EQ(cUnitContent::create(expected.text).has_value(), expected.result != -1);
        EXPECT_EQ(content.getType(), expected.type);
        EXPECT_EQ(content.getId(), expected.id);
        EXPECT_EQ(content._amount, expected.amount);
        EXPECT_EQ(content._amountReal, expected.real);
    }
    for (int i = 0; i < 50; ++i) {
        int amount = cUnitContent("money:gold:10-12")._amount;
        EXPECT_TRUE(amount >= 10 && amount <= 12) << amount;
    }
    EXPECT_FALSE(cUnitContent("coin", "gold", 5).getIsValid());
    EXPECT_EQ(cUnitContent("gem", "ruby", 5).getRewardInfo(), "gem:ruby:5");
}

TEST_F(Records, GrowByAFormula) {
    for (auto& [text, amount] : {std::pair{"money:gold:10|5+2^1", 21},
                                 {"money:gold:10|5", 15},
                                 {"money:gold:10|5+2^0", 16},
                                 {"money:gold:10", 10},
                                 {"money:gold|5", 0}}) {
        cUnitContent content;
        content.loadWithExpo(text, 3);
        EXPECT_EQ(content._amount, amount) << text;
    }
}

TEST_F(Records, StandInLists) {
    cListUnitContent list("money:gold:1|gem:ruby:2|money:gold:3");
    list.makeUnique();
    EXPECT_EQ(list.getListUnitContent(), "money:gold:1;gem:ruby:2;") << "drawn anew, without the sum";
    list.load("money:gold:1|gem:ruby:2|money:gold:3");
    list.makeUnique();
    EXPECT_EQ(list._list[0]._amount, 4);
    EXPECT_EQ(list.load("money:gold:1|bad|gem:a:2"), -1);
    EXPECT_EQ(list._list.size(), 1u);
    EXPECT_EQ(list.load(""), -1);
    EXPECT_TRUE(list._list.empty());
}

TEST_F(Records, ArePaidWholeOrNotAtAll) {
    table("game_init", R"({"item_event_price": {"item_2": 50}})");
    text("text", "txt_not_enough_gold", "gold");
    saved(db_stage_level).setInt("Stage_1", 5);
    saved(db_castle).setInt("LevelCastle", 2);
    struct {
        const char* price;
        int count;
        bool isPaid;
        const char* left;  // gold, wood and scrolls
    } cases[] = {
        {"money:gold:500", 2, true, "200 7 3"},
        {"money:gold:500", 3, false, "1200 7 3"},
        {"money:gold:500", 0, false, "1200 7 3"},
        {"money:gold:-500", 1, false, "1200 7 3"},
        {"money:gold:much", 1, false, "1200 7 3"},
        {"money:gold:0", 1, true, "1200 7 3"},
        {"money:gold:2000000000", 2'000'000'000, false, "1200 7 3"},
        {"money:gems:1", 1, false, "1200 7 3"},
        {"money:iap:pack_1", 1, false, "1200 7 3"},
        {"castle_material:wood:3", 2, true, "1200 1 3"},
        {"material:0:4", 1, false, "1200 7 3"},
        {"location:any:5", 1, true, "1200 7 3"},
        {"location:any:5", 2, false, "1200 7 3"},
        {"level:castle:3", 9, true, "1200 7 3"},
        {"level:castle:4", 1, false, "1200 7 3"},
        {"gem:ruby:1", 1, false, "1200 7 3"},
    };
    for (auto& [text, count, isPaid, left] : cases) {
        SCOPED_TRACE(format("%d times %s", count, text));
        saved(db_user).setInt("gold_init", 1200);
        saved(db_castle).setInt("wood", 7);
        saved(db_material).setInt("0", 3);
        cUnitContent price(text);
        EXPECT_EQ(price.isCanBuy(count), isPaid);
        EXPECT_EQ(price.buyCost(count), isPaid);
        EXPECT_EQ(format("%d %d %d", player().getCurGold(), castle().getMaterialNum("wood"),
                         saved(db_material).getInt("0")),
                  left);
    }
}

TEST_F(Records, InOnePriceAreSummed) {
    saved(db_castle).setInt("wood", 7);
    saved(db_user).setInt("gold_init", 100);
    EXPECT_FALSE(cListUnitContent("castle_material:wood:4|money:gold:10|castle_material:wood:4").buyCost());
    EXPECT_FALSE(
        cListUnitContent("money:gold:2000000000|money:gold:2000000000|money:gold:2000000000").buyCost());
    EXPECT_EQ(player().getCurGold(), 100);
    EXPECT_TRUE(cListUnitContent("castle_material:wood:4|money:gold:10|castle_material:wood:3").buyCost());
    EXPECT_EQ(castle().getMaterialNum("wood"), 0);
    EXPECT_TRUE(cListUnitContent().buyCost());
}

TEST_F(Records, OfEventsArePaidByTheEventAlone) {
    table("game_init", R"({"item_event_price": {"item_2": 50}})");
    start();
    auto* season = cSingleton<cEventSeason>::GetInstance();
    season->addMaterial("item_2", 5);
    cUnitContent price("event_material:item_2:4");
    EXPECT_FALSE(price.isCanBuy(1));
    EXPECT_TRUE(price.buyCost(3));
    EXPECT_EQ(season->getMaterial("item_2"), 1) << "the count does not matter";
    EXPECT_FALSE(price.buyCost(1));
    EXPECT_EQ(price.getPrice().getRewardInfo(), "money:diamond:200");
    EXPECT_FALSE(cUnitContent("event_material:item_9:4").getPrice().isCanBuy(1));
    EXPECT_EQ(cUnitContent("gem:a:3").getPrice()._amount, 1);
}
