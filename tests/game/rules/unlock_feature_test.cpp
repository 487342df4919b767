#include "game/rules/campaign/unlock_feature.h"

#include "tests/game/rules/player.h"

TEST_F(Player, FeaturesOpenWithTheStages) {
    table(
        "triggers",
        R"({"feature_unlock": {"shop": {"state_unlock": 4, "icon": "s.png"}, "pvp": {"state_unlock": 9, "scale": 0.5}}})");
    start();
    auto* features = cSingleton<cUnlockFeature>::GetInstance();
    struct Case {
        int stage, feature;
        bool isOpen, isNew;
    };
    for (auto [stage, feature, isOpen, isNew] : {
             Case{3, feature_shop, false, false},
             Case{4, feature_shop, true, true},
             Case{5, feature_shop, true, false},
             Case{0, feature_upgrade_skill, true, true},
             Case{0, feature_wheel, true, true},  // the table does not know it
             Case{5, feature_wheel, true, false},
             Case{5, feature_pvp, false, false},
         }) {
        saved(db_stage_level).setInt("Stage_1", stage);
        EXPECT_EQ(features->isUnlocked(feature), isOpen) << stage << " " << feature;
        EXPECT_EQ(features->isUnlocked(feature, true), isNew) << stage << " " << feature;
    }
    saved(db_pvp).setInt("win_point", 1);
    EXPECT_TRUE(features->isUnlocked(feature_pvp)) << "who has fought in the arena stays in";
    ASSERT_EQ(features->getListFeature().size(), 2u);
    EXPECT_EQ(features->getListFeature()[1].name, "pvp");
    EXPECT_EQ(features->getListFeature()[1].scale, 0.5f);
}
