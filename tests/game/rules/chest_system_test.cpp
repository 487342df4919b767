#include "game/rules/chest_system.h"

#include <gtest/gtest.h>

#include "engine/services/stored_settings.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/singleton.h"
#include "tests/game/core/given_files.h"

TEST(Chests, BringFixedThingsGrownMoneyAndDrawnOnes) {
    GivenFiles given;
    StoredSettings settings(":memory:");
    Replace<Settings> inPlace(settings);
    auto forget = [] {
        DroppedAtReload::dropAll();
        cSingleton<cDataJson>::DeleteInstance();
        cSingleton<cDataCSV>::DeleteInstance();
    };
    forget();
    given.addScrambled(
        "data/chest/rarity.csv",
        "id,rarity,type,content,min,max\n0,common,gem,ruby_1,1,1\n1,epic,castle_material,wood,2,2\n");
    settings.setText("db_stage_level", "Stage_1:4;");

    ulo::Json chest;
    chest.LoadData(R"({"slot":3,"rarity":[5,0,0,0],"gifts":{"fixed":["money:crystal:1"],
                       "currency":["money:gold:50|0+10^1"],"fixed_rarity":[2,3]}})");
    std::string brought;
    for (auto& reward : cChestSystem().getListUnitContentChest(chest, true))
        brought += reward.getRewardInfo() + ";";
    EXPECT_EQ(brought, "money:crystal:1;money:gold:180;gem:ruby_1:1;castle_material:wood:6;");
    EXPECT_TRUE(cChestSystem().getListUnitContentChest(ulo::Json::NOTHING, false).empty());
    forget();
}
