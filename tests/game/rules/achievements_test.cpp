#include "game/rules/quests/achievement.h"

#include "tests/game/rules/player.h"

TEST_F(Player, ClaimsOneAchievementAfterTheOther) {
    table("archievement", R"({
        "stage_5": {"require_type": "clear_normal", "require_id": 5, "gift": "money:gold:100"},
        "stage_9": {"require_type": "clear_normal", "require_id": 9, "gift": "money:gold:200",
                    "require_achievement": "stage_5"},
        "desert": {"require_type": "unlock_chapter_2", "gift": "money:diamond:1"},
        "army_2": {"require_type": "army_level", "require_id": 2, "gift": "money:gold:1"}})");
    text("text_achievement", "stage_5", "Win stage %d");
    text("text_achievement", "desert", "100% of it");
    army("Cat");
    start();
    auto& system = *cSingleton<cAchievementSystem>::GetInstance();
    auto offered = [&] {
        system.checkAchievement();
        std::string keys;
        for (auto& one : system.getListAchievement()) keys += one._key + (one.isComplete() ? "! " : " ");
        return keys;
    };
    std::string events;
    for (const char* name : {"UpdateAchievement", "UpdateDailyQuest"})
        Loop::scene()->listen(name, [&](const Event& event) {
            events += std::string(event.name) + " ";
            system.checkAchievement();
        });

    EXPECT_EQ(offered(), "stage_5 desert army_2 ");
    cAchievement("stage_5").claim();
    EXPECT_EQ(player().getCurGold(), 0);
    saved(db_stage_level).setInt("Stage_1", 29);
    EXPECT_EQ(offered(), "stage_5! desert army_2 ");
    cAchievement("stage_5").claim();
    cAchievement("stage_5").claim();
    EXPECT_EQ(player().getCurGold(), 100);
    EXPECT_EQ(events, "UpdateAchievement ") << "the next one is complete, too";
    cAchievement("stage_9").claim();
    EXPECT_EQ(events, "UpdateAchievement UpdateAchievement UpdateDailyQuest ");

    saved(db_stage_level).setInt("Stage_1", 30);
    saved(db_army).setInt("Cat", 2);
    start();
    EXPECT_EQ(cAchievement("stage_5").getDesc(), "Win stage 5");
    EXPECT_EQ(cAchievement("desert").getDesc(), "100% of it");
    for (const char* done : {"desert", "army_2"}) EXPECT_TRUE(cAchievement(done).isComplete()) << done;
}

TEST_F(Player, AchievesThingsInAllModes) {
    sheet("weapons/swords", "id,name,rarity,star\n0,Sword,0,1\n");
    table("raid", R"({"missions": [{"trip": {}}]})");
    struct Mode {
        const char* goal;
        int set;
        const char* key;
    };
    for (auto [goal, set, key] : {Mode{"clear_desert", db_stage_level, "Stage_2"},
                                  {"endless_round", db_stage_level, "best_endless_1"},
                                  {"rank_points", db_pvp, "best_rank_score"},
                                  {"expeditions", db_raid2, "quest_trip_state"},
                                  {"gear_stars", db_weapon, "0"}}) {
        table("archievement", format(R"({"it": {"require_type": "%s", "require_id": 1}})", goal));
        start();
        EXPECT_FALSE(cAchievement("it").isComplete()) << goal;
        saved(set).setInt(key, 1);
        EXPECT_TRUE(cAchievement("it").isComplete()) << goal;
    }
}
