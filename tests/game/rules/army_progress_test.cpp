#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "game/rules/player/user_level.h"
#include "tests/game/rules/data_model.h"

class ArmyProgress : public DataModel {
protected:
    ArmyProgress() {
        army("Cat",
             R"("evovle_max": 1, "level_upgrades": {"health": {"increase": 2}, "armor": {"increase": 1}},
                       "talents": {"first": {}, "fifth": {"unlock_at_army_level": 5}, "tenth": {"unlock_at_army_level": 10}})");
        start();
    }
    void setLevel(int level) { saved(db_army).setInt("Cat", level); }
    int points() { return get("Cat").getCurAttributePoint(); }
};

TEST_F(ArmyProgress, ExperienceRaisesLevelsAndIsKept) {
    get("Cat").unlockArmy();
    saved(db_army_exp).setInt("Cat", 20);
    get("Cat").addExp(260);  // the first levels need 100, 150 and 200
    start();
    cArmyData& cat = get("Cat");
    EXPECT_EQ(cat.getCurLevel(), 3);
    EXPECT_EQ(cat.getCurExp(), 30);
    EXPECT_EQ(points(), 6);
    EXPECT_EQ(cSingleton<cUserLevel>::GetInstance()->getCurExp(), 10) << "5 for each level";

    int remaining, required;
    EXPECT_EQ(cat.getNextLevel(100, remaining, required), 3);
    EXPECT_EQ(remaining, 130);
    EXPECT_EQ(cat.getNextLevel(170, remaining, required), 3) << "a full bar, not yet the next level";
    EXPECT_EQ(remaining, required);
    EXPECT_EQ(cat.getNextLevel(171, remaining, required), 4);
}

TEST_F(ArmyProgress, LevelsThatNeedNothingAndLockedArmiesStayWhereTheyAre) {
    get("Cat").addExp(1000);
    EXPECT_FALSE(get("Cat").isUnlocked());
    table("game_init", R"({"army_exp_upgrade": {"exp_require": "0"}})");
    start();
    get("Cat").unlockArmy();
    get("Cat").addExp(1000);
    int remaining, required;
    EXPECT_EQ(get("Cat").getNextLevel(10, remaining, required), 1);
    EXPECT_EQ(get("Cat").getCurLevel(), 1);
}

TEST_F(ArmyProgress, TalentsUnlockWithTheLevel) {
    EXPECT_EQ(saved(db_talents).getInt("first"), 1) << "from the start";
    setLevel(5);
    EXPECT_EQ(get("Cat").checkSkillUnlock(), "fifth");
    EXPECT_EQ(get("Cat").checkSkillUnlock(), "");
    EXPECT_EQ(saved(db_talents).getInt("tenth"), 0);
}

TEST_F(ArmyProgress, PointsBuyAttributesAndComeBack) {
    setLevel(4);
    get("Cat").resetAttribute();
    EXPECT_EQ(points(), 9);
    for (int i = 0; i < 4; ++i) get("Cat").upgradeAttribute("health");  // for 2, 3, 3 and what isn't there
    EXPECT_EQ(get("Cat").getCurAttributeLevel("health"), 3);
    EXPECT_EQ(points(), 1);
    EXPECT_FALSE(get("Cat").isAttributeCanUpgrade("armor"));
    get("Cat").resetAttribute("health");
    EXPECT_EQ(points(), 9);
    EXPECT_TRUE(get("Cat").isAttributeCanUpgrade("armor"));
    EXPECT_FALSE(get("Cat").isAttributeCanUpgrade("speed_move")) << "it never grows";
    EXPECT_TRUE(get("Cat").isNotify());

    get("Cat").upgradeAttribute("health");
    saved(db_user).setInt("gold_init", 60);
    get("Cat").buyResetAttribute();
    EXPECT_EQ(points(), 9);
    EXPECT_EQ(saved(db_user).getInt("gold_init"), 10) << "50 at level 4";
}

TEST_F(ArmyProgress, EvolvingTakesCardsGoldAndLevelOrNothing) {
    struct Case {
        int cards, gold, level;
        bool evolves;
    };
    for (auto [cards, gold, level, evolves] :
         {Case{49, 150000, 30, false}, Case{50, 149999, 30, false}, Case{50, 150000, 29, false},
          Case{60, 200000, 30, true}, Case{150, 250000, 50, false}}) {  // the last: once is the most
        saved(db_material_army).setInt("Cat", cards);
        saved(db_user).setInt("gold_init", gold);
        setLevel(level);
        EXPECT_EQ(get("Cat").evovleArmy(), evolves) << cards << " " << gold << " " << level;
        EXPECT_EQ(get("Cat").getCurCardEvovle(), evolves ? cards - 50 : cards);
        EXPECT_EQ(saved(db_user).getInt("gold_init"), evolves ? gold - 150000 : gold);
    }
    EXPECT_EQ(get("Cat").getCurEvovle(), 1);
}
