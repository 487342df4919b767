#include "game/rules/quests/quest_progress.h"
#include "game/rules/quests/quest_system.h"
#include "tests/game/rules/player.h"

class MapQuests : public Player {
protected:
    MapQuests() {
        text("text", "txt_not_enough_quest_point", "too few points");
        table("quest_gift_circle",
              R"([{"quest_point": 3, "chest_id": "box"}, {"quest_point": 5, "chest_id": "box"}])");
        table("chest", R"({"box": {"slot": 0, "gifts": {"fixed": ["money:diamond:1"]}}})");
    }
    // "gate", "gate 5" from stage 5 on, "gate until:5", "gate after:yard"
    void offer(const std::vector<std::string>& quests) {
        std::string rows;
        for (const std::string& quest : quests) {
            auto words = cUtils::split(quest, " ");
            std::string more;
            if (words.size() > 1)
                more = cUtils::isNumber(words[1]) ? R"(, "stage_require": )" + words[1]
                       : words[1].starts_with("until:")
                           ? R"(, "stage_until": )" + words[1].substr(6)
                           : R"(, "quest_require": ")" + words[1].substr(6) + "\"";
            rows += (rows.empty() ? "" : ",") + ("\"" + words[0] + "\"") +
                    R"(: {"conditions": {"type": "kill_all"}, "quest_point": 2, "gift": "money:gold:100")" +
                    more + "}";
        }
        table("quests", "{" + rows + "}");
        start();
    }
    static cQuestSystem& quests() { return *cSingleton<cQuestSystem>::GetInstance(); }
    static void win(int slot) {
        auto* battle = make<cQuestProgress>();
        battle->setSlotQuest(slot);
        battle->setConditionType("kill_all");
        battle->checkClaimQuest();
    }
    static std::string shown() {
        std::string ids;
        for (int slot = 0; slot < cQuestSystem::kSlots; ++slot)
            ids += (slot ? " " : "") + (quests().getQuest(slot) ? quests().getQuestID(slot) : "-");
        return ids;
    }
};

TEST_F(MapQuests, StayWorthPlaying) {
    offer({"easy until:5", "hard 6"});
    quests().checkQuest();
    EXPECT_EQ(quests().getQuestID(0), "easy");
    saved(db_stage_level).setInt("Stage_1", 6);
    quests().checkQuest();
    EXPECT_EQ(quests().getQuestID(0), "hard") << "nobody has begun the easy one, and its pay is poor by now";

    table("quests", R"({"it": {"conditions": {}, "gift": "money:gold:100|0+10^1", "stage_require": 4}})");
    start();
    saved(db_stage_level).setInt("Stage_2", 3);
    EXPECT_EQ(cQuest::create("it")->getGift()->_amount, 150) << "five stages later, on both maps";
}

TEST_F(MapQuests, ComeWhenTheyAreUnlocked) {
    offer({"gate", "later 5", "second after:gate", "free after:nobody"});
    quests().checkQuest();
    EXPECT_TRUE(shown() == "gate free -" || shown() == "free gate -") << shown();
    saved(db_stage_level).setInt("Stage_1", 5);
    quests().checkQuest();
    EXPECT_EQ(quests().getQuestID(2), "later");
    EXPECT_EQ(quests().getNumberQuestAvail(), 0);

    int gate = quests().getQuestID(0) == "gate" ? 0 : 1;
    win(gate);
    quests().skipQuest(gate);
    EXPECT_EQ(quests().getQuestID(gate), "gate") << "its gift waits";
    quests().getQuest(gate)->claimQuest();
    EXPECT_EQ(quests().getNumberQuestAvail(), 1);
    quests().skipQuest(2);
    EXPECT_EQ(quests().getQuestID(2), "second");
}

TEST_F(MapQuests, KeepTheirGiftThroughAGameThatLacksThem) {
    offer({"gate until:4"});
    quests().checkQuest();
    win(0);
    offer({"yard"});
    quests().checkQuest();
    saved(db_stage_level).setInt("Stage_1", 5);
    offer({"gate until:4", "yard"});
    quests().checkQuest();
    EXPECT_EQ(shown(), "yard gate -");
    quests().getQuest(1)->claimQuest();
    quests().checkQuest();
    quests().getQuest(1)->claimQuest();
    EXPECT_EQ(player().getCurGold(), 100) << "once";
}

TEST_F(MapQuests, EndWithTheirPartOfTheCampaign) {
    offer({"early until:4"});
    for (auto [stage, expected] : {std::pair{5, "- - -"}, {4, "early - -"}}) {
        saved(db_stage_level).setInt("Stage_1", stage);
        quests().checkQuest();
        EXPECT_EQ(shown(), expected);
    }
}

TEST_F(MapQuests, GrowWithThePlayer) {
    table("quests",
          R"({"gate": {"conditions": {"type": "kill_all"}, "stage_require": 5, "stage_growth": 0.02}})");
    start();
    EXPECT_EQ(cQuest::create("gate")->getGrowth(), 0) << "not open yet";
    saved(db_stage_level).setInt("Stage_1", 8);
    saved(db_stage_level).setInt("Stage_2", 2);
    EXPECT_FLOAT_EQ(cQuest::create("gate")->getGrowth(), 0.1f);
    quests().checkQuest();
    win(0);
    quests().getQuest(0)->claimQuest();
    EXPECT_FLOAT_EQ(cQuest::create("gate")->getGrowth(), 0.2f);
}

TEST_F(MapQuests, PayOnceAndLetTheirSlotsWaitInTurn) {
    offer({"a", "b", "c"});
    quests().checkQuest();
    for (int slot : {0, 1, 2}) {
        quests().getQuest(slot)->claimQuest();
        EXPECT_EQ(player().getCurGold(), slot * 100) << "not won yet";
        win(slot);
        quests().getQuest(slot)->claimQuest();
        quests().getQuest(slot)->claimQuest();
        win(slot);
        quests().getQuest(slot)->claimQuest();
        EXPECT_EQ(player().getCurGold(), (slot + 1) * 100);
        EXPECT_EQ(quests().getQuest(slot)->getTimeToRefesh(), 1000 + (slot + 1) * 10800);
    }
    start();
    quests().getQuest(1)->makeDoneTime();
    std::string before = shown();
    quests().checkQuest();
    EXPECT_EQ(shown(), before) << "the only quest that may come, in the only slot that is free";
    EXPECT_EQ(quests().getQuest(1)->getQuestState(), cQuest::OFFERED);
    EXPECT_EQ(quests().getQuest(0)->getQuestState(), cQuest::CLAIMED);

    setNow(1000 + 3 * 10800);
    quests().checkQuest();
    std::set<std::string> all{quests().getQuestID(0), quests().getQuestID(1), quests().getQuestID(2)};
    EXPECT_EQ(all.size(), 3u) << "each in one slot: " << shown();
}

TEST_F(MapQuests, OpenOneChestAfterTheOther) {
    offer({"a"});
    quests().addProgressGiftPoint(2);
    quests().acquireGiftProgress();
    EXPECT_EQ(told(), "too few points");
    quests().addProgressGiftPoint(2);
    quests().acquireGiftProgress();
    quests().acquireGiftProgress();
    EXPECT_EQ(player().getCurDiamond(), 1);
    EXPECT_EQ(quests().getGiftProgressPoint(), 1);
    EXPECT_EQ(quests().getGiftProgressRequire(), 5);
    quests().addProgressGiftPoint(4);
    quests().acquireGiftProgress();
    EXPECT_EQ(quests().getGiftProgressRequire(), 3) << "the circle is closed";

    quests().addProgressGiftPoint(3);
    table("chest", "{}");
    start();
    quests().acquireGiftProgress();
    EXPECT_EQ(quests().getGiftProgressPoint(), 3) << "there is no such chest any more";
}

TEST_F(MapQuests, NeedTheirWholeTimeToBeSurvived) {
    table("quests", R"({"hold": {"conditions": {"type": "survival", "values": ["time_end:60"]}},
                        "odd": {"conditions": {"type": "survival", "values": ["time_end:1:2"]}}, "bare": {}})");
    start();
    auto* battle = make<cQuestProgress>();
    battle->_conditions = cQuest::create("hold")->_conditions;
    battle->onUpdate(60);
    EXPECT_FALSE(battle->isFinish()) << "no survival quest";
    battle->setConditionType("survival");
    EXPECT_TRUE(battle->isFinish());
    battle->onUpdate(-0.5f);
    EXPECT_FALSE(battle->isFinish());
    EXPECT_FALSE(cQuest::create("odd") || cQuest::create("bare") || cQuest::create("none"));
}
