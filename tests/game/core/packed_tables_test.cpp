#include <gtest/gtest.h>

#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/singleton.h"
#include "game/core/text.h"
#include "tests/game_folder.h"

// The assets of this project, as tools/pack has left them.
class PackedTables : public testing::Test {
protected:
    PackedTables() { forget(); }
    ~PackedTables() override { forget(); }
    static void forget() {
        cSingleton<cDataJson>::DeleteInstance();
        cSingleton<cDataCSV>::DeleteInstance();
        cSingleton<cText>::DeleteInstance();
    }

    GameFolder folder{"build/assets"};
};

TEST_F(PackedTables, AreAllThere) {
    for (int i = json_armies; i <= json_archievement; ++i) EXPECT_TRUE(cDataJson::getJson(i).exists()) << i;
    for (int i = sheet_swords; i <= sheet_level_reward; ++i)
        EXPECT_TRUE(cDataCSV::getSheet(i).getRow(0)) << i;
    EXPECT_FALSE(cDataJson::getJson(30).exists());
    EXPECT_EQ(cDataCSV::getSheet(-1).size(), 0);
}

TEST_F(PackedTables, AreReadByIndexNameAndKey) {
    const ulo::Json& names = cDataJson::getJson(json_armies).at("fighter");
    const ulo::Json& army = cDataJson::getJson(names.at(0).toString());
    EXPECT_GT(army.size(), 0);
    EXPECT_EQ(&cDataJson::getJson(names.at(0).toString()), &army) << "read once";
    EXPECT_GT(cDataCSV::getSheet(sheet_swords).getRow(0)->getJson("attr_1").toInt("damage"), 0);
    EXPECT_TRUE(cDataCSV::getSheet(sheet_gems).find("ruby_1"));
    EXPECT_STREQ(cText::getText(text_main, "txt_play"), "Play");
    EXPECT_NE(cText::getTextLang(text_main, "txt_play", "vie"), "Play");
}
