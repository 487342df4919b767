// Dialogs that ask, tell and wait.
#include "game/battle/cards/dialog_tips.h"
#include "game/battle/hud/dialog_surrender.h"
#include "game/rules/goods/unit_content.h"
#include "game/screens/goods/dialog_chest_open.h"
#include "game/screens/pages.h"
#include "game/screens/season/dialog_event_season.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/dialogs/dialog_yes_no.h"
#include "tests/game/game_run.h"

class Dialogs : public GameRun {
protected:
    Dialogs() { reachLobby(); }

    template <class T>
    T* open() {
        auto* dialog = make<T>();
        cDialog::addToScene(dialog);
        fill(*dialog);
        wait(1);
        answers.clear();
        return dialog;
    }
    auto answer(const char* word) {
        return [this, word] { answers += word; };
    }
    void fill(cDialogConfirm& dialog) {
        dialog._callBackConfirm = answer("yes ");
        dialog._callBackBtnClose = answer("no ");
        dialog.setCallBackCancel(answer("cancel "));
    }
    void fill(cDialogYesNo& dialog) {
        dialog._callBackConfirm = answer("yes ");
        dialog._callBackCancel = answer("no ");
    }
    void fill(cDialogClose& dialog) { dialog._callBackBtnClose = answer("read "); }
    void fill(cDialogTips& dialog) { dialog._callBackBtnClose = answer("read "); }
    void fill(cDialogSurrender& dialog) { dialog._callBackConfirm = answer("yes "); }

    // What each button brings, and the back key, each pressed twice.
    template <class T>
    std::string answersOf(std::initializer_list<const char*> buttons) {
        std::string all;
        for (const char* button : buttons) {
            T* dialog = open<T>();
            for (int i = 0; i < 2; ++i) click(dialog->getUI(), button);
            wait(1);
            all += answers;
        }
        open<T>();
        for (int i = 0; i < 2; ++i) back();
        wait(1);
        EXPECT_TRUE(cDialog::_dialogList.empty());
        return all + "| " + answers;
    }

    std::string answers;
};

TEST_F(Dialogs, AnswerOnce) {
    EXPECT_EQ(answersOf<cDialogConfirm>({"root/btnConfirm", "root/btnClose", "btnCancel"}),
              "yes no cancel | ");
    EXPECT_EQ(answersOf<cDialogYesNo>({"root/btnConfirm", "root/btnCancel"}), "yes no | ");
    EXPECT_EQ(answersOf<cDialogClose>({"root/btnClose"}), "read | read ");
    EXPECT_EQ(answersOf<cDialogTips>({"root/btnClose"}), "read | read ");
    EXPECT_EQ(answersOf<cDialogSurrender>({"root/btnConfirm", "root/btnClose"}), "yes | ");
}

TEST_F(Dialogs, GiveTheBackKeyToTheOneOnTop) {
    open<cDialogClose>();
    auto* question = open<cDialogConfirm>();  // opened later, but messages lie over all others
    back();
    wait(1);
    EXPECT_EQ(answers, "read ");
    EXPECT_EQ(cDialog::_dialogList, std::vector<cDialog*>{question});
}

TEST_F(Dialogs, LeaveTheBackKeyToThePageThatCoversThem) {
    cUnitContent("chest:epic_chest:1").acquire();  // chests lie over all pages, and don't go back
    cDialog::createDialog<cDialogEventSeason>();   // by another finger, at the same moment
    wait(2);
    back();
    wait(1);
    EXPECT_FALSE(cDialog::find<cDialogEventSeason>());
    auto* chest = cDialog::find<cDialogChestOpen>();
    ASSERT_TRUE(chest);
    EXPECT_TRUE(chest->getUI()->isVisible());
}

TEST_F(Dialogs, WaitForTheNetworkOnlyOnce) {
    for (int i = 0; i < 2; ++i) cGameUtils::showWaitingNetwork(WaitsFor::Video);
    EXPECT_TRUE(cGameUtils::isShowWaitingNetwork());
    cGameUtils::hideWaitingNetwork(WaitsFor::Video);
    EXPECT_FALSE(cGameUtils::isShowWaitingNetwork());
    EXPECT_TRUE(cDialog::_dialogList.empty());
}

TEST_F(Dialogs, ExplainThemselvesOnRequest) {
    for (auto [name, button] : {std::pair{"castle", "btnInfo"},
                                {"training", "btnInfo"},
                                {"challenges", "btnInfo"},
                                {"season", "btnInfo"},
                                {"pass", "root/btnInfo"}}) {
        cLobbyPage::get(name).open();
        wait(1);
        Node *page = cDialog::_dialogList.back()->getUI(), *explanation = page->find("infomation");
        EXPECT_FALSE(explanation->isVisible()) << name;
        click(page, button);
        wait(1);
        EXPECT_TRUE(explanation->isVisible()) << name;
        back();
        wait(1);
        EXPECT_FALSE(explanation->isVisible()) << name;
        closeNews();
    }
}
