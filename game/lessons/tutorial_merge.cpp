#include "game/lessons/tutorial_merge.h"

#include "game/battle/cards/dialog_tips.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"
#include "game/core/data_base.h"

cTutorialMergeAxe::cTutorialMergeAxe()
    : cTutorialMergeAxe({.mark = MARK,
                         .first = "Swordsman",
                         .second = "Archer",
                         .next = nullptr,
                         .tip = {"Swordsman", "Archer", "Axe"},
                         .mergeText = "txt_tut_text_9",
                         .placeText = "txt_tut_text_10"}) {}

cTutorialMergeSwordCaster::cTutorialMergeSwordCaster()
    : cTutorialMergeAxe({.mark = MARK,
                         .first = "Swordsman",
                         .second = "Healer",
                         .next = "Archer",
                         .tip = {"Swordsman", "Healer", "Sword-caster"},
                         .mergeText = "txt_tut_2_text_1",
                         .placeText = "txt_tut_2_text_2"}) {}

cTutorialMergeSorcerer::cTutorialMergeSorcerer()
    : cTutorialMergeAxe({.mark = MARK,
                         .first = "Archer",
                         .second = "Healer",
                         .next = "Swordsman",
                         .tip = {"Healer", "Archer", "Sorcerer"},
                         .mergeText = "txt_tut_3_text_1",
                         .placeText = "txt_tut_3_text_2"}) {}

// Who uses another army of that class gets that one.
bool cTutorialMergeAxe::isTrue() const {
    return battle().getDeck().getMergeValue(_lesson.tip[0], _lesson.tip[1]) == _lesson.tip[2];
}

void cTutorialMergeAxe::addDialogComponent(Node* screen) {
    BattleTutorial::addDialogComponent(screen);
    addGuide();
}

void cTutorialMergeAxe::addTask() {
    getTaskManager().reset();
    addStep(TASK_BATTLE_BEGINS, [this] { dealCards(_lesson.first, _lesson.second, _lesson.next); });
    addStep(TASK_TIP_CLOSED, [this] { showDialogNewTut(); });
    addStep(TASK_CARD_PLAYED, [this] {
        showInfo(_lesson.mergeText);
        teachMergingCards();
    });
    addStep(
        TASK_CARD_PLAYED,
        [this] {
            showInfo(_lesson.placeText);
            teachPlacing(1, {300, 230});
        },
        [this] {
            finish();
            cDataBase::getTable(db_misc)->setInt(_lesson.mark, 0);
        });
    getTaskManager().setTaskID(0);
}

void cTutorialMergeAxe::showDialogNewTut() const {
    openTip()->setTipMergeArmy(_lesson.tip[0], _lesson.tip[1], _lesson.tip[2]);
}
