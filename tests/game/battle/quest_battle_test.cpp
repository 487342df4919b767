#include "engine/widgets/text.h"
#include "game/battle/field/castle.h"
#include "game/rules/quests/quest_progress.h"
#include "game/rules/quests/quest_system.h"
#include "tests/game/battle/battle_run.h"

class QuestBattle : public BattleRun {
protected:
    void beginQuest(const std::string& id) {
        quests().addQuest(id, 0);
        quests().playQuest(0);
        awaitBattle();
    }
    static cQuestSystem& quests() { return *cSingleton<cQuestSystem>::GetInstance(); }
};

TEST_F(QuestBattle, IsWonWhenTheTimeHasBeenSurvived) {
    beginQuest("hold_the_gate");
    view().getTeam(0).getCastle()->setMaxHealth(1000000, 0);
    float strength = view()._enemyHealthScale;
    wait(85);
    EXPECT_TRUE(view().getNodeUI()->find<Text>("pvp_time_left/lblTime")->text().starts_with("00:0"));
    EXPECT_FALSE(view().isEndGame());
    wait(7);
    EXPECT_TRUE(view().isEndGame());
    EXPECT_EQ(quests().getQuest(0)->getQuestState(), cQuest::WON);
    EXPECT_EQ(sdk.count("logEvent(quest_play, win;hold_the_gate)"), 1);

    quests().getQuest(0)->claimQuest();
    beginQuest("hold_the_gate");
    EXPECT_FLOAT_EQ(view()._enemyHealthScale, strength + 0.1f) << "it grows with the player";
}
