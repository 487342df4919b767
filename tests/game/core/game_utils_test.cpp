#include <gtest/gtest.h>

#include "engine/services/scripted_bridge.h"
#include "engine/services/stored_settings.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/spare/key_value_list.h"
#include "game/core/text.h"
#include "game/rules/arena/rank_league.h"
#include "game/rules/army/army_words.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/spells/user_item.h"
#include "game/services/remote_switches.h"
#include "tests/game/core/given_files.h"

class GameUtils : public testing::Test {
protected:
    GameUtils() { forget(); }
    ~GameUtils() override { forget(); }
    static void forget() {
        DroppedAtReload::dropAll();
        cSingleton<cDataJson>::DeleteInstance();
        cSingleton<cText>::DeleteInstance();
    }
    GivenFiles given;
    StoredSettings settings{":memory:"};
    Replace<Settings> inPlace{settings};
};

TEST_F(GameUtils, FindTheLeagueOfAPointTotal) {
    given.addScrambled("jsons/pvp.ulo", R"({"rank_league":[{"point_promote":100},{"point_promote":300},
                                                           {"point_promote":600}]})");
    for (auto [points, league] : {std::pair{0, 0}, {99, 0}, {100, 1}, {599, 2}, {10000, 2}})
        EXPECT_EQ(cGameUtils::getRankLeague(points), league) << points;
    forget();
    given.files.clear();
    EXPECT_EQ(cGameUtils::getRankLeague(0), -1);
}

TEST(Rules, KnowBossesRaritiesAndClasses) {
    for (auto [level, location, isBoss] : {std::tuple{10, 2, true},
                                           {10, 1, false},
                                           {15, 1, true},
                                           {5, 1, false},
                                           {0, 2, false},
                                           {25, 1, true}})
        EXPECT_EQ(cGameUtils::isBossStage(level, location), isBoss) << level << " in " << location;
    EXPECT_EQ(cGameUtils::getRarityId("legendary"), 3);
    EXPECT_EQ(cGameUtils::getRarityId("Epic"), 0);
    EXPECT_EQ(cGameUtils::getIconClassType("ranger"), "icons/icon_type/icon_bow.png");
    EXPECT_EQ(cGameUtils::getIconClassType("dragon"), "icons/icon_type/icon_sword.png");
}

TEST(Rules, ARemoteZeroCannotSwitchThemOff) {
    ScriptedBridge sdk;
    Replace<Bridge> inPlace(sdk);
    auto answer = [&](int value) {
        sdk.answer("org/qmxSDK/qmxSDK", "getRemoteConfigInt", "(Ljava/lang/String;)I", value);
    };
    EXPECT_TRUE(cGameUtils::isUsingHintUnlock()) << "without an SDK";
    for (auto [remote, hints, hides, points] :
         {std::tuple{0, true, false, 5}, {1, true, true, 1}, {2, false, false, 2}, {-1, false, false, 1}}) {
        answer(remote);
        EXPECT_EQ(cGameUtils::isUsingHintUnlock(), hints) << remote;
        EXPECT_EQ(cGameUtils::isRemovedWhenLock(), hides) << remote;
        EXPECT_EQ(cGameUtils::getPointRequireGift(), points) << remote;
    }
}

TEST_F(GameUtils, DescribeAnItemAtThePlayersLevel) {
    given.addScrambled("jsons/items.ulo", R"({"bomb":{"attr":{"speed":"2+0.5^1","power":"12.5"}}})");
    given.files["text/text_item.xml"] =
        R"(<params><text id="txt_title_bomb" eng="@speed@ @power@ @speed@ @else@"/><text id="txt_title_x" eng="x"/></params>)";
    settings.setText("db_items", "level_item_bomb:4;");
    EXPECT_EQ(cGameUtils::getDescItem("bomb"), "4 12.5 4 @else@");
    EXPECT_EQ(cGameUtils::getDescItem("x"), "");
}

TEST(KeyValueText, IsReadByKey) {
    struct Case {
        const char *text, *key, *value;
    };
    for (auto& [text, key, value] : {
             Case{"a:1|b:2", "b", "2"},
             Case{"a : 1 | b", "a", "1"},
             Case{"a : 1 | b", "b", ""},
             Case{"|a:1|", "a", "1"},
             Case{"t:x:y", "t", "x:y"},
             Case{"a:1|a:2", "a", "1"},
             Case{":x", "", "x"},
             Case{"a:[1|2]|b:[1-3]|c:4|d:5", "b", "[1-3]"},
         })
        EXPECT_EQ(cGameUtils::getValueWithKey(text, key), value) << text;
}
