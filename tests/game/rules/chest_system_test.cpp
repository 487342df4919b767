#include "game/rules/goods/chest_system.h"

#include <gtest/gtest.h>

#include "engine/base/text.h"
#include "engine/services/stored_settings.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/singleton.h"
#include "tests/game/core/given_files.h"
#include "tests/game/rules/data_model.h"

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

class ChestsForCats : public DataModel {};

TEST_F(ChestsForCats, BringCardsOfWhatTheyCanStillLearn) {
    table("game_init", R"({"skills_upgrade": [[{}, {"card": 3}, {"card": 5}, {}]]})");
    for (const char* cat : {"mine", "supplied", "missing"})
        army(cat, format(R"("talents": {"skill_%s": {}})", cat));
    files.addScrambled(
        "data/chest/rarity.csv",
        "id,rarity,type,content,min,max\n0,common,material_skill,skill_mine,2,2\n"
        "1,common,material_skill,skill_supplied,2,2\n2,common,material_skill,skill_missing,2,2\n");
    start();
    for (auto [cat, cards] : {std::pair{"mine", 7}, {"supplied", 8}}) {  // which suffice for all levels
        list().unlockArmy(cat, true);
        saved(db_talents).setInt(format("material_skill_%s", cat), cards);
    }
    for (int i = 0; i < 9; ++i)
        EXPECT_EQ(cSingleton<cChestSystem>::GetInstance()->getGiftChest(0).getRewardInfo(),
                  "material_skill:skill_mine:2");
}

class RecruitChests : public DataModel {};

TEST_F(RecruitChests, BringOneNewCatAndWhatTheOthersNeed) {
    for (const char* cat : {"Due", "Also"})
        army(cat, R"("unlocked": "location:-:0", "price": "money:gold:9")");
    army("Later", R"("unlocked": "location:-:9")");
    table("game_init", R"({"army_evovle_require": {"card_requires": [50, 150]}})");
    for (const char* cat : {"Mine", "Supplied"}) army(cat, R"("unlocked": "location:-:0", "evovle_max": 2)");
    start();
    for (auto [cat, cards] : {std::pair{"Mine", 199}, {"Supplied", 200}}) {  // which suffice to evolve twice
        list().unlockArmy(cat, true);
        saved(db_material_army).setInt(cat, cards);
    }
    ulo::Json chest;
    chest.LoadData(R"({"num_slot": 20, "gifts": ["army_unlock:Due:1|40", "army_unlock:Also:1|40",
        "army_unlock:Mine:1|40", "army_unlock:Later:1|40", "material_army:Due:1|40", "material_army:Later:1|40",
        "material_army:Mine:2|10", "material_army:Supplied:1|40", "money:gold:5|10"]})");
    std::map<std::string, int> brought;
    for (auto& reward : cChestSystem().getListUnitContentChestArmy(chest)) ++brought[reward.getRewardInfo()];
    EXPECT_EQ(brought["army_unlock:Due:1"] + brought["army_unlock:Also:1"], 1);
    EXPECT_EQ(brought["material_army:Mine:2"] + brought["money:gold:5"], 19);

    std::string preview;
    for (auto& [reward, percent] : cChestSystem().getListUnitChestArmyValid(chest))
        preview += format("%s %d, ", reward.getRewardInfo(), int(percent));
    EXPECT_EQ(preview,
              "army_unlock:Due:1 40, army_unlock:Also:1 40, material_army:Mine:1 10, money:gold:1 10, "
              "army_unlock:Later:0 0, material_army:Later:0 0, ");
}
