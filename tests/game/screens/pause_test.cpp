// The pause menu of a battle.
#include "game/battle/hud/dialog_exit.h"
#include "game/battle/hud/dialog_surrender.h"
#include "game/rules/player/user_profiler.h"
#include "tests/game/battle/battle_run.h"

class Pause : public BattleRun {
protected:
    Node* open() {
        back();
        wait(1);
        return cDialog::find<cDialogExit>()->getUI();
    }
    void goOn() {
        back();
        wait(1);
    }
};

TEST_F(Pause, SwitchesWhatThePlayerFeelsAndSees) {
    for (bool isOn : {false, true}) {
        Node* menu = open();
        for (const char* toggle : {"root/btnVibrate/bg", "root/btnDamage/bg"}) click(menu, toggle);
        goOn();
        EXPECT_EQ(player().isVibrate(), isOn);
        EXPECT_EQ(player().isEffectDamage(), isOn);
    }
}

TEST_F(Pause, LeavesTheBannerBelowLaterStagesIfTheMakerWantsIt) {
    sdk.setRemote("show_banner", 1);
    for (auto [stage, isKept] : {std::pair{1, false}, {2, true}}) {
        begin(stage);
        open();
        sdk.calls.clear();
        goOn();
        EXPECT_EQ(sdk.count("hideAdMobBanner()"), isKept ? 0 : 1) << stage;
    }
}

TEST_F(Pause, HoldsWhenThePlayerLeavesWhileItsMenuCloses) {
    open();
    back();
    wait(0.05);
    app->enteredBackground();
    app->enteredForeground();
    wait(1);
    EXPECT_TRUE(cDialog::find<cDialogExit>());
    EXPECT_TRUE(battle().isPause());
}

TEST_F(Pause, NobodyIsAskedToGiveUpWhatIsOver) {
    cDialog::createDialog<cDialogSurrender>();
    wait(1);
    battle().endGame(cGameView::LOST, false);
    wait(0.5);
    EXPECT_FALSE(cDialog::find<cDialogSurrender>());
}
