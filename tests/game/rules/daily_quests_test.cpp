#include "game/rules/quests/quest_daily_system.h"

#include "game/core/random.h"
#include "tests/game/rules/player.h"

class DailyQuests : public Player {
protected:
    DailyQuests() {
        Clock::setTimeZone("UTC");
        setNow(kNoon);
        table("chest", R"({"silver_chest": {"slot": 0, "gifts": {"fixed": ["money:diamond:1"]}}})");
        table("quest_daily", R"({
            "chest": {"type": "open_chest", "num": 2, "exp": 45},
            "any_skill": {"type": "upgrade_skill", "num": 1, "exp": 10},
            "one_skill": {"type": "upgrade_skill", "id": "dash", "num": 1, "exp": 10},
            "arena": {"type": "play_pvp_stage", "num": 1, "exp": 10, "state_unlock": 8}})");
        text("text_quest_daily", "chest", "Open %d chests");
        start();
        quests().checkToRefeshQuest();
    }
    static cQuestDailySystem& quests() { return *cSingleton<cQuestDailySystem>::GetInstance(); }
    static cQuestDaily quest(const std::string& key) {
        for (const cQuestDaily& one : quests().getListQuest())
            if (one._key == key) return one;
        return {};
    }
    static constexpr int kNoon = (7 + 12) * 3600;  // of 1 January 2010, in UTC
};

TEST_F(DailyQuests, CountWhatThePlayerDoes) {
    EXPECT_EQ(quests().getListQuest().size(), 3u) << "the arena is locked";
    quests().addProgress("upgrade_skill", "fury", 1);
    EXPECT_TRUE(quest("any_skill").isCanAcquire());
    EXPECT_EQ(quest("one_skill")._progress, 0);
    EXPECT_EQ(quest("chest").getDesc(), "Open 2 chests");
    for (int i = 0; i < 3; ++i) quests().addProgress("open_chest", "", 1);
    start();
    EXPECT_EQ(quest("chest")._progress, 3);
    EXPECT_TRUE(quests().isNotify());
    EXPECT_EQ(quests().getListQuest().back()._key, "one_skill") << "what can be claimed stands first";
}

TEST_F(DailyQuests, GrowWithTheCampaign) {
    quests().addProgress("open_chest", "", 2);
    quest("chest").claimQuest();
    saved(db_stage_level).setInt("Stage_1", 8);
    quests().checkToRefeshQuest();
    EXPECT_EQ(quests().getListQuest().size(), 4u);
    EXPECT_EQ(quest("arena")._target, 1);
    EXPECT_TRUE(quest("chest")._isClaimed);
}

TEST_F(DailyQuests, StayWhenDoneThoughTheyNowOpenLater) {
    for (auto [text, isKept] : {std::pair{"arena,1,0", true}, {"arena,0,0", false}}) {
        saved(db_quest_daily).updateString("daily_quest_progress", text);
        start();
        EXPECT_EQ(quest("arena")._key == "arena", isKept) << text;
    }
}

TEST_F(DailyQuests, AndTheirGiftsPayOnce) {
    quest("chest").claimQuest();
    EXPECT_EQ(quests().getCurExp(), 0);
    quests().addProgress("open_chest", "", 2);
    cQuestDaily card = quest("chest"), otherCard = card;
    card.claimQuest();
    card.claimQuest();
    otherCard.claimQuest();
    EXPECT_EQ(quests().getCurExp(), 45);
    for (int slot : {-1, 0, 0, 2, 5}) quests().claimGiftSlot(slot);
    EXPECT_EQ(player().getCurDiamond(), 1);
    EXPECT_EQ(saved(db_quest_daily).getString("exp_gift_status"), "1,0,0,0,0");
    start();
    quests().claimGiftSlot(0);
    EXPECT_EQ(player().getCurDiamond(), 1);
    EXPECT_TRUE(quests().isCanClaimGiftSlot(1));
}

TEST_F(DailyQuests, ChangeAtMidnight) {
    quests().addProgress("open_chest", "", 2);
    quest("chest").claimQuest();
    quests().claimGiftSlot(0);
    EXPECT_EQ(quests().getTimeToReset(), 12 * 3600);
    setNow(kNoon + 12 * 3600 - 1);
    quests().checkToRefeshQuest();
    EXPECT_EQ(quests().getCurExp(), 45);
    setNow(kNoon + 12 * 3600);
    quests().checkToRefeshQuest();
    EXPECT_EQ(quests().getCurExp(), 0);
    EXPECT_EQ(quest("chest")._progress, 0);
    EXPECT_FALSE(quests().isExpGiftClaimed(0));
    setNow(kNoon - 10 * 86400);
    EXPECT_EQ(quests().getTimeToReset(), 25 * 3600) << "a long day, but not ten";
}

TEST_F(DailyQuests, CountForTheDayOnWhichSomethingIsDone) {
    quests().addProgress("open_chest", "", 1);
    setNow(kNoon + 12 * 3600);
    quests().addProgress("open_chest", "", 1);
    quests().checkToRefeshQuest();
    EXPECT_EQ(quest("chest")._progress, 1);
}

TEST_F(DailyQuests, OfANewDayKnowThatThePlayerIsThere) {
    table("quest_daily", R"({"login": {"type": "login_to_game", "num": 1, "exp": 10}})");
    setNow(kNoon + 12 * 3600);
    quests().checkToRefeshQuest();
    EXPECT_TRUE(quest("login").isCanAcquire());
}

TEST_F(DailyQuests, AskForNothingBetterThanTheBest) {
    table("game_init", R"({"skills_upgrade": [[{}, {}, {}]]})");
    army("Cat", R"("talents": {"purr": {}, "dash": {}})");
    army("Tiger", R"("unlocked": "location:-:50", "talents": {"roar": {}})");
    table("items", R"({"item_heal": {}})");
    table("quest_daily", R"({"spell": {"type": "upgrade_spell", "num": 1, "exp": 10},
                             "skill": {"type": "upgrade_skill", "num": 1, "exp": 10},
                             "one_skill": {"type": "upgrade_skill", "id": "dash", "num": 1, "exp": 10}})");
    struct Case {
        int heal, purr, dash;
        size_t tasks;
    };
    int day = 0;
    for (auto [heal, purr, dash, tasks] : {Case{20, 2, 2, 0}, {19, 2, 2, 1}, {20, 1, 2, 1}, {20, 2, 1, 2}}) {
        saved(db_items).setInt("level_item_item_heal", heal);
        saved(db_talents).setInt("purr", purr);
        saved(db_talents).setInt("dash", dash);
        setNow(kNoon + ++day * 24 * 3600);
        start();
        list().unlockArmy("Cat", true);
        quests().checkToRefeshQuest();
        EXPECT_EQ(quests().getListQuest().size(), tasks) << "on day " << day;
    }
}
