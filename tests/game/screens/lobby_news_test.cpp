// What comes up by itself in the lobby, and when.
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/player/user_level.h"
#include "game/rules/spells/user_item.h"
#include "game/screens/goods/dialog_level_up.h"
#include "game/screens/goods/dialog_new_unit.h"
#include "game/screens/lobby/dialog_unlock_mode.h"
#include "game/screens/settings/dialog_rate.h"
#include "game/ui/lobby_lesson.h"
#include "tests/game/game_run.h"

class LobbyNews : public GameRun {
protected:
    void visit(int stagesWon, const char* misc = "") {
        settings.setText("db_stage_level", "Stage_1:" + std::to_string(stagesWon) + ";");
        settings.setText("db_misc", std::string(LEARNT) + misc);
        launch();
        wait(5);
        ASSERT_EQ(sceneName(), "sLobby");
    }
    // The announcements that come one after the other while the player reads them.
    std::string read() {
        std::string names;
        while (auto* news = cDialog::find<cDialogUnlockMode>()) {
            names += news->getUI()->find<Text>("root/bg_name/lblName")->text() + ", ";
            wait(1.5);
            back();
            wait(1);
            EXPECT_TRUE(sLobby::getInstance()->isBusy()) << "its place lights up";
            wait(4);
        }
        return names;
    }
};

TEST_F(LobbyNews, AnnounceEachPlaceOnceAlsoWhenItsStageHasPassed) {
    visit(18, "news_from:15;");
    EXPECT_EQ(read(), "Lucky wheel, Challenges, ");
    cSceneSystem::setScene(scene_lobby);
    wait(1);
    EXPECT_EQ(read(), "");
}

TEST_F(LobbyNews, DontFloodAnOldSave) {
    visit(40);
    EXPECT_EQ(read(), "");
    cUnlockFeature::keepCount(40);
    cDataBase::getTable(db_stage_level)->setInt("Stage_1", 41);
    cSceneSystem::setScene(scene_lobby);
    wait(1);
    EXPECT_EQ(read(), "");
}

TEST_F(LobbyNews, WaitForWhatIsOpenAndForEachOther) {
    visit(15, "news_from:14;need_show_rate:1;UNLOCK_RAID:1;");
    cSingleton<cUserLevel>::GetInstance()->setIsUserLevelUp(true);
    EXPECT_TRUE(cDialog::find<cDialogRate>());
    EXPECT_EQ(cDialog::_dialogList.size(), 1u);
    cDialog::find<cDialogRate>()->hide();
    wait(0.05);
    EXPECT_TRUE(cDialog::_dialogList.empty()) << "it is still leaving";
    wait(1);
    EXPECT_TRUE(cDialog::find<cDialogLevelUp>());
    EXPECT_EQ(cDialog::_dialogList.size(), 1u);
    cDialog::find<cDialogLevelUp>()->hide();
    wait(1);
    EXPECT_EQ(read(), "Arena, Expeditions, ");
}

TEST_F(LobbyNews, TellOnceOfASpellThatABattleHasBrought) {
    visit(3);
    cSingleton<cUserItem>::GetInstance()->setNewItem("item_heal", true);
    EXPECT_TRUE(sLobby::getInstance()->checkTutorial());
    auto* news = cDialog::find<cDialogNewUnit>();
    ASSERT_TRUE(news);
    EXPECT_EQ(news->getUI()->find<Text>("bg_info/lblTitle")->text(), "Healing rain");
    news->close();
    wait(1);
    EXPECT_FALSE(cDialog::find<cDialogNewUnit>());
}

TEST_F(LobbyNews, LeadToANewPlaceAlsoAfterTheGameWasLeft) {
    visit(4);
    EXPECT_TRUE(cDialog::find<cDialogUnlockMode>());
    for (const char* when : {"during the announcement", "during the lesson"}) {
        cSceneSystem::setScene(scene_lobby);
        wait(1);
        EXPECT_TRUE(LobbyLesson::isInTutorial()) << "left " << when;
    }
}

// Where the clock check asks for a new start, nothing has been shown to nobody.
TEST_F(LobbyNews, AreKeptWhenTheGameBeginsAnew) {
    visit(13);
    cDataBase::getTable(db_misc)->setInt("UNLOCK_RAID", 1);
    cSceneSystem::setScene(scene_lobby);
    app->enteredBackground();
    Loop::resume();
    Clock::setUnixTime(double(Clock::unixTime()) + 7200);
    EXPECT_EQ(wait(0.2), "sLobby sLogo");
    EXPECT_EQ(cDataBase::getTable(db_misc)->getInt("UNLOCK_RAID"), 1);
    wait(6);
    cDialog::find<cDialogDailyBonus>()->hide();  // as after every start
    wait(1);
    EXPECT_EQ(read(), "Expeditions, ");
}
