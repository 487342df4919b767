#include "game/lessons/tutorial_game_speed.h"

#include "engine/widgets/widget.h"
#include "game/battle/boosts/game_speed_ui.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/ui_game.h"
#include "game/battle/tutorial_task.h"
#include "game/core/data_base.h"
#include "game/lessons/tutorial_hand.h"

void cTutorialGameSpeed::addDialogComponent(Node* screen) {
    BattleTutorial::addDialogComponent(screen);
    addPointer();
}

void cTutorialGameSpeed::addTask() {
    constexpr int kEnemies = 4;
    getTaskManager().reset();
    addStep(TASK_BATTLE_BEGINS, {});
    for (int i = 0; i < kEnemies; ++i) addStep(TASK_ENEMY_ARRIVES, {});
    addStep(TASK_SPEED_PRESSED, [this] { pointAtButton(); }, [this] { goOn(); });
    getTaskManager().setTaskID(0);
}

void cTutorialGameSpeed::pointAtButton() {
    const cGameSpeedUI* button = battle().getGameSpeedUI();
    bool isThere = button && button->owner()->isVisible();  // the first stages may go without it
    if (battle()._isSpeedFound || !isThere) return setShown();
    holdWaves(true);
    battle().setPause(true, cGameView::Pause::LESSON);
    allowMenu(false);  // it lies in the light, too
    Vec2 at = button->owner()->worldPosition();
    showInfo("txt_tut_faster", at + Vec2{-100, -98}, TOP_RIGHT);
    setLight(at, 50);
    _pointer->play(at, {90, 90});
}

void cTutorialGameSpeed::goOn() {
    battle().setPause(false, cGameView::Pause::LESSON);
    allowMenu(true);
    finish();
    setShown();
}

void cTutorialGameSpeed::setShown() {
    cDataBase::getTable(db_misc)->setInt(MARK, SHOWN);
    getTaskManager().leave();
}

void cTutorialGameSpeed::allowMenu(bool allow) {
    if (Widget* menu = battle().getUIGame()._btnMenu) menu->setTouchable(allow);
}
