#include "game/tutorial/tutorial_merge.h"

#include "game/battle/hand/hero_bar_list.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/tutorial_task.h"
#include "game/core/data_base.h"
#include "game/core/utils.h"
#include "game/dialogs/dialog_tips.h"

static constexpr int kTipClosed = 10;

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

void cTutorialMergeAxe::addDialogComponent(Node* screen) {
    BattleTutorial::addDialogComponent(screen);
    addGuide();
}

void cTutorialMergeAxe::addTask() {
    getTaskManager().reset();
    addStep(TASK_BATTLE_BEGINS, [this] { startTutorial(); });
    addStep(kTipClosed, [this] { showDialogNewTut(); });
    addStep(TASK_CARD_PLAYED, [this] { teachMerging(); });
    addStep(TASK_CARD_PLAYED, [this] { teachPlacing(); });
    addStep(kEndOfBattle, [this] { endTut(); });
    getTaskManager().setTaskID(0);
}

void cTutorialMergeAxe::init() {
    holdBattle(true);
    allowCard(-1);
    for (int i = 2; i < cHeroBarList::kSlots; ++i) hand().getCardOnHand(i)->setIsEnableMerge(false);
    hand()._isEnableMergeToGame = false;
}

// --- Its steps

void cTutorialMergeAxe::startTutorial() {
    cCardLevel card;
    card.setHeroCard(_lesson.first, 1);
    hand().getCardOnHand(0)->setCard(card);
    card.setHeroCard(_lesson.second, 1);
    hand().getCardOnHand(1)->setCard(card);
    if (_lesson.next) hand().setNextHero(cCardLevel(_lesson.next));
}

void cTutorialMergeAxe::showDialogNewTut() {
    auto* dialog = cDialog::createDialog<cDialogTips>();
    dialog->setTipMergeArmy(_lesson.tip[0], _lesson.tip[1], _lesson.tip[2]);
    dialog->_callBackBtnClose = [] {
        if (auto* battle = cGameView::_gameViewInstance) battle->checkDoneTask(kTipClosed);
    };
}

void cTutorialMergeAxe::teachMerging() {
    hand()._forcePos = kNowhere;
    allowCard(0);
    showInfo(_lesson.mergeText);
    showHandMove(posSlot(0), posSlot(1));
}

void cTutorialMergeAxe::teachPlacing() {
    Vec2 point = Vec2{300, 230} + cUtils::getPosMore();
    Vec2 place = view().convertToWorldSpace(point);
    hand()._forcePos = point;
    allowCard(1);
    showInfo(_lesson.placeText);
    setLight(place, 100);
    showHandMove(posSlot(1), place);
}

void cTutorialMergeAxe::endTut() {
    finish();
    cDataBase::getTable(db_misc)->setInt(_lesson.mark, 0);
}
