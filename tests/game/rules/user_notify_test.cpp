#include "game/rules/player/user_notify.h"

#include "game/core/data_listener.h"
#include "tests/game/rules/player.h"

class UserNotify : public Player {
protected:
    UserNotify() {
        army("Cat", R"("unlocked": "location:-:0", "level_upgrades": {"health": {"increase": 1}})");
        army("Tom", R"("unlocked": "location:-:0", "level_upgrades": {"health": {"increase": 1}})", "ranger");
        army("Kit");
        start();
    }
    static cUserNotify& marks() { return *cSingleton<cUserNotify>::GetInstance(); }
};

TEST_F(UserNotify, CountsTheArmiesThatCanBeImproved) {
    int refreshes = 0;
    cDataListener listener;
    saved(db_army).setInt("Cat_point", 9);
    saved(db_army).setInt("Tom_point", 9);
    list().setArmyUsing("Tom");
    listener.addDBListener(db_notify, [&] { refreshes += marks().getNotifyNum(cUserNotify::UNITS) == 2; });
    marks().checkNotify();
    EXPECT_EQ(marks().getNotifyNum(cUserNotify::UNITS), 2);
    EXPECT_TRUE(marks().isNotifyFeature(cUserNotify::UNITS));
    EXPECT_TRUE(marks().isNotifyArmy("Cat") && !marks().isNotifyArmy("Kit"));
    EXPECT_TRUE(marks().isNotifyArmyClass("ranger") && !marks().isNotifyArmyClass("cleric"));
    EXPECT_GT(refreshes, 0);

    start();
    EXPECT_EQ(marks().getNotifyNum(cUserNotify::UNITS), 0) << "not saved by itself";
    marks().checkNotify();
    marks().setNewBag(true);
    start();
    EXPECT_EQ(marks().getNotifyNum(cUserNotify::UNITS), 2) << "but along with what is";
}

TEST_F(UserNotify, KeepsMarksOfNewAndSeenThings) {
    struct Mark {
        const char* key;
        std::function<void()> set;
        std::function<bool()> isSet;
    };
    for (auto& [key, set, isSet] : {
             Mark{"NEW_ARMY_SELECT", [] { marks().setNewArmy(true); },
                  [] { return marks().isNotifyNewArmy(); }},
             Mark{"NEW_BAG", [] { marks().setNewBag(true); }, [] { return marks().isNotifyNewBag(); }},
             Mark{"GEM_ruby", [] { marks().setNotifyGem("ruby", true); },
                  [] { return marks().isNotifyGem("ruby"); }},
             Mark{"NEW_SKILL_rain", [] { marks().setNewSkill("rain", true); },
                  [] { return marks().isNewSkill("rain"); }},
             Mark{"NEW_WHEEL_MODE", [] { marks().setNewFeature("WHEEL_MODE", true); },
                  [] { return marks().isNewFeature("WHEEL_MODE"); }},
             Mark{"NEW_EQUIP_2,_7", [] { marks().setNewEquipment(2, "7"); },
                  [] { return !marks().isNewEquipment(2, "7"); }},
         }) {
        EXPECT_FALSE(isSet()) << key;
        set();
        start();
        EXPECT_TRUE(isSet()) << key;
        EXPECT_EQ(saved(db_notify).getInt(key), 1) << key;
    }
}
