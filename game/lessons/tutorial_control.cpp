#include "game/lessons/tutorial_control.h"

#include "game/battle/cards/dialog_tips.h"
#include "game/battle/tutorial_task.h"

static constexpr const char* kArmy = "Swordsman";

void cTutorialControl::addDialogComponent(Node* screen) {
    BattleTutorial::addDialogComponent(screen);
    addGuide();
}

void cTutorialControl::addTask() {
    getTaskManager().reset();
    addStep(TASK_BATTLE_BEGINS, [] { dealCards(kArmy, kArmy, kArmy); });
    addStep(TASK_CARD_PLAYED, [this] {
        showInfo("txt_tut_text_1");
        teachPlacing(0, {300, 230});
    });
    addStep(TASK_CARD_PLAYED, [this] {
        setNextCard(kArmy);
        showInfo("txt_tut_text_2");
        teachPlacing(1, {300, 70});
    });
    addStep(
        TASK_CARD_PLAYED,
        [this] {
            setNextCard(kArmy);
            showInfo("txt_tut_text_3");
            cHero* first = needUnit(kArmy, 1);
            teachMergingUnits(first, needUnit(kArmy, 1, first));
        },
        [this] { leave(); });
    addStep(TASK_TIP_CLOSED, [this] { onceSeen([] { openTip()->setTipMergeArmy(kArmy); }); });
    addStep(TASK_CARD_PLAYED, [this] {
        showInfo("txt_tut_text_4");
        teachMergingCards();
    });
    addStep(
        TASK_CARD_PLAYED,
        [this] {
            showInfo("txt_tut_text_5");
            teachMergingInto(needUnit(kArmy, 2));
        },
        [this] { finish(); });
    getTaskManager().setTaskID(0);
}
