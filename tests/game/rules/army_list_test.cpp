#include "game/rules/army/hero_info.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_notify.h"
#include "tests/game/rules/data_model.h"

class ArmyList : public DataModel {};

using Ids = std::vector<std::string>;

TEST_F(ArmyList, HoldsWhatIsVisibleAndWholeInTheOrderOfUnlocking) {
    army("Late", R"("unlocked": "location:-:3")");
    army("Early", R"("unlocked": "location:-:1")");
    army("Hidden", R"("visible": false)");
    army("Short", R"("health": [1, 2, 3, 4])");
    army("Shapeless", R"("speed": "fast")");
    army("Ghost", "", "spirit");
    enemy("Zombie");
    enemies += R"(,"gone.json")";
    start();
    EXPECT_EQ(list()._listArmy, (Ids{"Early", "Late"}));
    EXPECT_EQ(list()._listSpirit, Ids{"Ghost"});
    EXPECT_EQ(list()._listEnemy, Ids{"Zombie"});
    EXPECT_EQ(list().getListArmy("fighter"), (Ids{"Late", "Early"})) << "as in the table";
    EXPECT_TRUE(list().getArmy("Zombie"));
    EXPECT_FALSE(list().getEnemy("Early"));
    for (const char* id : {"Hidden", "Short", "Shapeless", ""}) EXPECT_FALSE(list().getArmy(id)) << id;
    EXPECT_TRUE(cHeroInfo("Zombie", 1, 3).isEnemy);
    EXPECT_FALSE(cHeroInfo("Early", 0).isEnemy);
}

TEST_F(ArmyList, UnlocksWhatIsFreeAndDue) {
    army("Beta", R"("unlocked": "location:-:0")");
    army("Alpha", R"("unlocked": "location:-:0", "level_default": 3)");
    army("Later", R"("unlocked": "location:-:5")");
    army("Sold", R"("unlocked": "location:-:0", "price": "money:gold:10")", "ranger");
    start();
    EXPECT_EQ(list().checkUnlockArmy(false), "Alpha") << "the first by id";
    EXPECT_TRUE(get("Beta").isUnlocked());
    EXPECT_EQ(get("Alpha").getCurLevel(), 3);
    EXPECT_EQ(get("Alpha").getCurAttributePoint(), 6);
    EXPECT_FALSE(get("Later").isUnlocked());
    EXPECT_FALSE(get("Sold").isUnlocked());
    EXPECT_EQ(list().getListArmyToUnlockFree(), std::vector{&get("Later")}) << "as the map announces";
    EXPECT_EQ(list().getArmyUsing("fighter"), "Alpha");
    EXPECT_EQ(list().checkUnlockArmy(false), "");

    list().unlockArmy("Sold", false);
    list().unlockArmy("Sold", false);
    EXPECT_EQ(cSingleton<cUserLevel>::GetInstance()->getCurExp(), 30) << "once, at level 1";
    EXPECT_TRUE(get("Sold").isUsing());
}

TEST_F(ArmyList, KeepsForHireWhoOnceWas) {
    for (const char* id : {"Cat", "Tiger"})
        army(id, R"("unlocked": "location:-:9", "price": "money:gold:10")");
    army("Ghost", R"("unlocked": "level:castle:9")", "spirit");
    start();
    EXPECT_FALSE(get("Cat").isDue());
    for (const char* id : {"Cat", "Ghost"}) {
        get(id).setNewArmy(true);  // as at an earlier stage, before the table changed
        get(id).setNewArmy(false);
    }
    EXPECT_TRUE(get("Cat").isDue());
    EXPECT_FALSE(get("Tiger").isDue());
    EXPECT_FALSE(get("Ghost").isDue()) << "the castle's cats ask for its level";
}

TEST_F(ArmyList, CallsThePlayerOnlyToCatsThatStandInIt) {
    army("Cat", R"("unlocked": "location:-:6")");
    army("Ghost", R"("unlocked": "level:castle:5")", "spirit");
    start();
    for (auto [stage, isNew] : {std::pair{5, false}, {6, true}}) {
        saved(db_stage_level).setInt("Stage_1", stage);
        list().checkNewArmy();
        EXPECT_EQ(cSingleton<cUserNotify>::GetInstance()->isNotifyNewArmy(), isNew) << stage;
        EXPECT_EQ(get("Cat").isNewArmy(), isNew) << stage;
    }
}

TEST_F(ArmyList, KnowsTheOwnersOfSkills) {
    army("Cat", R"("unlocked": "location:-:0", "talents": {"leap": {}})");
    army("Tiger", R"("unlocked": "location:-:9", "talents": {"roar": {}})");
    start();
    EXPECT_EQ(list().getArmyBySkill("roar")->getId(), "Tiger");
    EXPECT_FALSE(list().getArmyBySkill("purr"));
    EXPECT_TRUE(list().isSkillUnlocked("leap"));
    EXPECT_FALSE(list().isSkillUnlocked("roar"));
    EXPECT_FALSE(list().isSkillArmyUnlocked("leap"));
    list().checkUnlockArmy(false);
    EXPECT_TRUE(list().isSkillArmyUnlocked("leap"));
}

TEST_F(ArmyList, CollectsTheExperienceOfABattle) {
    army("Cat", R"("unlocked": "location:-:0")");
    start();
    list().checkUnlockArmy(false);
    list().addExp("Cat", 5);
    list().addExp("Cat", 7);
    list().addExp("Nobody", 1);
    list().checkExp();
    EXPECT_EQ(get("Cat").getCurExp(), 12);
    EXPECT_TRUE(list()._mapExpPending.empty());
}

TEST_F(ArmyList, TakesBackAnAttributeThatMagesNoLongerHave) {
    for (const char* id : {"Mage", "Cat"}) {
        army(id);
        saved(db_army).setInt(std::string(id) + "_range_aoe", 1);
    }
    start();
    EXPECT_EQ(get("Mage").getCurAttributeLevel("range_aoe"), 0);
    EXPECT_EQ(get("Cat").getCurAttributeLevel("range_aoe"), 1);
}

TEST_F(ArmyList, BearsASaveOfAnotherVersion) {
    army("Tiger", R"("talents": {"roar": {}})");
    army("Cat");
    saved(db_army).setInt("Cat", INT_MAX);
    saved(db_army).setInt("Cat_armor", -5);
    saved(db_talents).setInt("roar", INT_MAX);
    saved(db_army_class_sel).updateString("fighter", "Lion");
    start();
    EXPECT_EQ(list().getArmyUsing("fighter"), "Cat") << "whom the player has";
    EXPECT_EQ(list().getArmyUsing("ranger"), "");
    EXPECT_EQ(get("Cat").getCurLevel(), 500);
    EXPECT_EQ(get("Cat").getCurAttributeLevel("armor"), 0);
    EXPECT_EQ(get("Tiger").getTalent("roar").getLevel(), 50);
}
