#include "engine/base/text.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/rules/army/army_words.h"
#include "game/rules/quests/quest.h"
#include "game/rules/quests/quest_daily.h"
#include "tests/game/game_run.h"

// What the game comes with, as tools/pack has left it. A broken row would only be missing on the screen.
class SampleQuests : public GameRun {
protected:
    SampleQuests() { reachLobby(); }
};

TEST_F(SampleQuests, AreWhole) {
    for (const ulo::Json& row : cDataJson::getJson(json_quests)) {
        std::string id(row.getKeyName()), before = row.toString("quest_require");
        const cQuest* quest = cQuest::create(id);
        ASSERT_TRUE(quest) << id;
        EXPECT_TRUE(cDataJson::getJson(json_spawn_endless).at(quest->_mapUrl).exists()) << id;
        EXPECT_TRUE(before.empty() || cDataJson::getJson(json_quests).at(before).exists()) << id;
        EXPECT_NE(quest->getTitle(), "") << id;
        EXPECT_NE(cText::getTextStr(text_quests, quest->_descId), "") << id;
    }
    for (auto [table, texts] :
         {std::pair{json_quest_daily, text_quest_daily}, {json_archievement, text_achievement}}) {
        for (const ulo::Json& row : cDataJson::getJson(table)) {
            std::string before = row.toString("require_achievement");
            EXPECT_NE(cText::getTextStr(texts, row.getKeyName()), "") << row.getKeyName();
            EXPECT_TRUE(before.empty() || cDataJson::getJson(table).at(before).exists()) << before;
        }
    }
    std::string missions;
    for (const char* rarity : RARITY_NAME)
        for (const ulo::Json& mission : cDataJson::getJson(json_raid).at("missions").at(rarity))
            missions += format("%s ", mission.getKeyName());
    for (const char* rarity : RARITY_NAME) {
        for (const ulo::Json& mission : cDataJson::getJson(json_raid).at("missions").at(rarity)) {
            std::string before = mission.toString("unlock_by");
            EXPECT_NE(cText::getTextStr(text_raid, format("txt_%s", mission.getKeyName())), "");
            EXPECT_NE(missions.find(before), missions.npos) << before;
            for (const ulo::Json& slot : mission.at("slot")) {
                std::string wanted = slot.toString();
                wanted.resize(wanted.find(':'));
                EXPECT_TRUE(wanted == "-1" || std::ranges::count(HERO_CLASSES, wanted)) << wanted;
            }
        }
    }
}

TEST_F(SampleQuests, OfTheDayLeadToAPage) {
    testing::internal::CaptureStderr();
    for (const ulo::Json& row : cDataJson::getJson(json_quest_daily))
        cQuestDaily(std::string(row.getKeyName())).goTo();
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
    cQuestDaily mistyped("forge_gem");
    mistyped._id = "weapn";
    testing::internal::CaptureStderr();
    mistyped.goTo();
    EXPECT_NE(testing::internal::GetCapturedStderr().find("forge_weapn"), std::string::npos);
}
