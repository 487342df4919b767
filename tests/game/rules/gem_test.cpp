#include "game/rules/gear/gem.h"

#include "game/rules/gear/user_gem.h"
#include "game/rules/goods/unit_content.h"
#include "tests/game/rules/player.h"

class Gem : public Player {
protected:
    Gem() {
        sheet("weapons/gems",
              "id,level,type,attr,id_require,evovle_requirement,gem_evolve\n"
              "ruby_1,1,damage,'{\"percent\":12.5}',,,ruby_2\n"
              "ruby_2,2,armor_reduce,'{\"armor_reduce\":0.5,\"percent\":4}',ruby_1,money:gold:10,ruby_3\n"
              "ruby_3,3,damage,'{\"armor_reduce\":0.5}',ruby_2,money:gold:much,\n");
        text("text_gems", "desc_damage", "@percent@% and @percent@%, @armor_reduce@");
        text("text_gems", "desc_armor_reduce", "@armor_reduce@, @percent@");
        start();
    }
};

TEST_F(Gem, TellsItsEffects) {
    EXPECT_EQ(cGem("ruby_1").getGemDesc(), "12.5% and 12.5%, @armor_reduce@");
    EXPECT_EQ(cGem("ruby_2").getGemDesc(), "5, 4") << "armour is shown ten times as high";
    EXPECT_EQ(cGem("ruby_3").getGemDesc(), "@percent@% and @percent@%, 0.5");
    EXPECT_FALSE(cGem("glass").getIsValid());
    EXPECT_EQ(cGem("glass").getLevelGem(), 1);
}

TEST_F(Gem, IsMergedFromThreeForItsPrice) {
    struct Case {
        const char *owned, *gem;
        int times;
        bool isMerged;
        const char* told;
        int gold, material, gems;
    };
    for (auto& [owned, gem, times, isMerged, message, gold, material, gems] : {
             Case{"gem:ruby_1:6|money:gold:25", "ruby_2", 2, true, "", 5, 0, 2},
             Case{"gem:ruby_1:5|money:gold:25", "ruby_2", 2, false, "material", 25, 5, 0},
             Case{"gem:ruby_1:5|money:gold:19", "ruby_2", 2, false, "gold", 19, 5, 0},
             Case{"gem:ruby_1:6|money:gold:25", "ruby_2", 0, false, "", 25, 6, 0},
             Case{"gem:ruby_1:6|money:gold:25", "ruby_3", 1, false, "gold", 25, 6, 0},
             Case{"gem:ruby_1:6|money:gold:25", "glass", 1, false, "", 25, 6, 0},
         }) {
        SCOPED_TRACE(format("%s for %d %s", owned, times, gem));
        saved(db_user_gem).clear();
        saved(db_user).clear();
        own(owned);
        sdk.calls.clear();
        EXPECT_EQ(cGem(gem).evovleGem(times), isMerged);
        EXPECT_EQ(told(), message);
        EXPECT_EQ(sdk.count(format("logEvent(merge_rune, success;%s)", gem)), isMerged);
        start();
        EXPECT_EQ(player().getCurGold(), gold);
        EXPECT_EQ(cUserGem::getNumGem("ruby_1"), material);
        EXPECT_EQ(cUserGem::getNumGem(gem), gems);
    }
}

TEST_F(Gem, CanBeMergedWithThreeOfItAndThePriceOfTheNext) {
    EXPECT_FALSE(cGem("ruby_1").isCanBuy());
    EXPECT_EQ(told(), "gold");
    own("money:gold:10|gem:ruby_1:2");
    EXPECT_FALSE(cGem("ruby_1").isCanBuy());
    EXPECT_EQ(told(), "material");
    own("gem:ruby_1:1|gem:ruby_3:3");
    EXPECT_TRUE(cGem("ruby_1").isCanBuy());
    EXPECT_FALSE(cGem("ruby_3").isCanBuy()) << "nothing comes after it";
}
