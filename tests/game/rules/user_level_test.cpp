#include "game/rules/player/user_level.h"

#include "tests/game/rules/player.h"

class UserLevel : public Player {
protected:
    UserLevel() {
        table("user_level",
              R"({"exp_require": "0+100^1", "exp_gains": {"army_level_up": 5, "spell_up": "5+1^1",
            "army_unlock": "20", "army_evovle": [10, 20, 30, 40]},
            "rewards": [{}, {"mana": 60, "army_size": 8, "mana_regen": 2.5}, {"mana": 70, "army_size": 9, "mana_regen": 3}]})");
        sheet("rank_gifts/level_reward",
              "id,gifts,bp_gifts\n0,money:gold:1,money:gold:1\n1,money:gold:1,money:gold:1\n");
        start();
    }
    static cUserLevel& level() { return *cSingleton<cUserLevel>::GetInstance(); }
    static std::string stats() {
        return format("%d %d %g, then %d %d %g", level().getManaMax(), level().getArmySize(),
                      level().getManaRegen(), level().getNextManaMax(), level().getNextArmySize(),
                      level().getNextManaRegen());
    }
};

TEST_F(UserLevel, RisesByOneAtATimeAndKeepsTheRest) {
    EXPECT_EQ(stats(), "60 8 2.5, then 70 9 3");
    heard();
    level().addExp(90);
    EXPECT_EQ(heard(), "exp_acquire ");
    EXPECT_FALSE(level().getIsUserLevelUp());
    level().addExp(430);
    EXPECT_EQ(heard(), "exp_acquire level_up_exp ");
    EXPECT_TRUE(level().getIsUserLevelUp());
    EXPECT_EQ(level().getCurLevel(), 2);
    EXPECT_EQ(level().getCurExp(), 420);
    EXPECT_EQ(level()._expPendingEffect, 520);
    EXPECT_EQ(stats(), "70 9 3, then -1 -1 -1");
    level().addExp(0);
    EXPECT_EQ(level().getCurLevel(), 3);
    EXPECT_EQ(stats(), "70 9 3, then -1 -1 -1") << "the table's last row holds for all that follow";
}

TEST_F(UserLevel, StaysWhereNothingIsRequiredOrNothingFollows) {
    for (auto [levels, reached] : {std::pair{"{}", 1}, {R"({"exp_require": "1", "level_max": 2})", 2}}) {
        table("user_level", levels);
        start();
        for (int i = 0; i < 3; ++i) level().addExp(10);
        EXPECT_EQ(level().getCurLevel(), reached);
    }
}

TEST_F(UserLevel, CanBeAskedByThoseWhoHearOfIt) {
    int asked = 0;
    Loop::scene()->listen("UpdateNotifyUserLevel", [&](auto&) { asked += level().getCurLevel(); });
    start();
    level();
    EXPECT_EQ(asked, 1);
}

TEST_F(UserLevel, BringsAGiftAndAnotherWithTheBattlePass) {
    saved(db_user).setInt("user_level", 1);
    level().setGiftClaimed(0, false);
    EXPECT_TRUE(level().hasGiftToClaim());
    heard();
    level().setGiftClaimed(1, false);
    EXPECT_FALSE(level().hasGiftToClaim());
    saved(db_pvp).setInt("pvp_battle_pass", 1);
    level().checkNotify();
    EXPECT_TRUE(level().hasGiftToClaim());
    level().setGiftClaimed(0, true);
    level().setGiftClaimed(1, true);
    EXPECT_FALSE(level().hasGiftToClaim());
    EXPECT_EQ(heard(), "UpdateNotifyUserLevel UpdateNotifyUserLevel UpdateNotifyUserLevel ");
}
