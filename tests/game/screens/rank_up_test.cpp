#include "game/screens/arena/dialog_rank_up.h"

#include "game/rules/arena/pvp_user.h"
#include "tests/game/game_run.h"

class RankUp : public GameRun {
protected:
    RankUp() { reachLobby(); }

    // The dialog that the lobby opens then, if any.
    cDialogRankUp* comeBackWith(int league) {
        arena().setRankLeague(league);
        return comeBack();
    }
    cDialogRankUp* comeBack() {
        cSceneSystem::setScene(scene_lobby);
        wait(0.5);
        return cDialog::find<cDialogRankUp>();
    }
    static std::string medal() {
        return cDialog::find<cDialogRankUp>()->getUI()->find("cur_rank/medal")->picture();
    }
};

TEST_F(RankUp, IsCelebratedOnceWhenTheLobbyIsReached) {
    EXPECT_FALSE(comeBackWith(2)) << "nothing is known of before";
    arena()._previousLeague = 2;
    EXPECT_FALSE(comeBack());
    auto* dialog = comeBackWith(3);
    ASSERT_TRUE(dialog);
    EXPECT_TRUE(dialog->getUI()->find("title")->isVisible());
    EXPECT_EQ(medal(), "icons/rank/medal_1.png");
    click(dialog->getUI(), "bg");
    wait(1.5);
    ASSERT_TRUE(cDialog::find<cDialogRankUp>()) << "not before it has been seen";
    EXPECT_EQ(medal(), "icons/rank/medal_2.png");
    click(dialog->getUI(), "bg");
    EXPECT_FALSE(cDialog::find<cDialogRankUp>());
    EXPECT_FALSE(comeBack());

    dialog = comeBackWith(2);
    ASSERT_TRUE(dialog);
    EXPECT_FALSE(dialog->getUI()->find("title")->isVisible()) << "the way down";
}
