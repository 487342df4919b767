// Somebody new who wins every battle at once, does what a lesson asks for, and closes all that comes up.
#include <set>

#include "engine/widgets/scroll_view.h"
#include "game/battle/game_view.h"
#include "game/battle/result/dialog_reward_end_game.h"
#include "game/screens/campaign/dialog_level_select.h"
#include "tests/game/lessons/lesson_run.h"

class NewPlayer : public LessonRun, public testing::WithParamInterface<Size> {
protected:
    void winBattle() {
        for (int second = 0; second < 40 && !cGameView::_gameViewInstance; ++second) wait(1);
        ASSERT_TRUE(cGameView::_gameViewInstance);
        wait(3);
        armies()._mapExpPending = {{"Swordsman", 30}};
        cUnitContent(battle().getWeaponGiftEndGame()).acquire();  // as the last enemies would leave it
        battle().endGame(cGameView::WON, false);
        Vec2 middle{View::visibleSize().width / 2, View::visibleSize().height / 2};
        for (int second = 0; second < 60 && !sLobby::getInstance(); ++second) {
            wait(1);
            if (auto* result = cDialog::find<cDialogRewardEndGame>())
                click(result->getUI(), "bg");
            else if (cDialog::_dialogList.empty())
                drag(middle, middle);
            else
                closeLast();
        }
        ASSERT_TRUE(sLobby::getInstance());
    }

    // Until the lobby is quiet, or a lesson has led into the next battle.
    void settleIn() {
        for (int quiet = 0, second = 0; quiet < 5 && sLobby::getInstance(); ++quiet) {
            ASSERT_LT(++second, 100) << "the lobby finds no rest";
            wait(1);
            if (!LobbyLesson::isInTutorial() && cDialog::_dialogList.empty()) continue;
            quiet = 0;
            if (!LobbyLesson::isInTutorial()) {
                closeLast();
                continue;
            }
            const Node& place = *hand()->parent();
            _lessons.insert(typeid(place).name());
            follow();
        }
    }

    // By the back key, or by the touch that gifts wait for.
    void closeLast() {
        Weak<cDialog> last = cDialog::_dialogList.back();
        back();
        wait(1);
        if (last) drag({400, 12}, {400, 12});
    }

    void playOn() {
        ui()->find<ScrollView>("scroll_location")->jumpToPercentHorizontal(0);
        tap(ui()->find("scroll_location/location_0/location/location_0/touch"));
        wait(2);
        auto* stages = cDialog::find<cDialogLevelSelect>();
        ASSERT_TRUE(stages);
        tap(stages->getNextStage());
        wait(2);
    }

    std::set<std::string> _lessons;
};

TEST_P(NewPlayer, IsTaughtAllByAndBy) {
    constexpr int kStages = 13, kLessons = 13;
    View::setFrameSize(GetParam());
    settings.setText("db_misc", "");
    launch();
    for (int stage = 1; stage <= kStages; ++stage) {
        SCOPED_TRACE(stage);
        if (stage == kStages) giveGem();
        winBattle();
        settleIn();
        if (HasFatalFailure()) return;
        if (stage < kStages && sLobby::getInstance()) playOn();
    }
    EXPECT_EQ(_lessons.size(), size_t(kLessons)) << testing::PrintToString(_lessons);
    expectFreeTouches();
}

INSTANTIATE_TEST_SUITE_P(, NewPlayer, testing::ValuesIn(kScreens));
