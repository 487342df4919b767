#include "game/lessons/spare/tutorial_control_3.h"

#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/field/field_touch.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"

static constexpr const char* kArmy = "Swordsman";

void cTutorialControl3::addTask() {
    getTaskManager().reset();
    addStep(
        TASK_BATTLE_BEGINS, [] { dealCards("Healer", "Healer", kArmy); },
        [] {
            battle().skipWave();
            addUnit(kArmy, 3, {300, 200});
            addEnemy("Zombie", {380, 100});
            addEnemy("Zombie", {380, 300});
        });
    addStep(TASK_HALF_HEALTH, [] { battle().getFieldTouch().setIsDragMove(false); });
    addStep(TASK_CARD_PLAYED, [this] {
        setNextCard(kArmy);
        teachMergingCards();
    });
    addStep(TASK_CARD_PLAYED, [this] {
        setNextCard(kArmy);
        showInfo("txt_tut_text_2", posSlot(1) + Vec2{100, 110}, BOTTOM_LEFT);
        teachPlacing(1, {200, 200}, 50);
    });
    addStep(TASK_ENEMY_DIES, [this] { letFight(); });
    addStep(
        TASK_ENEMY_DIES, [this] { letFight(); },
        [] {
            addEnemy("Zombie", {490, 180});
            addEnemy("FishThrowerZombie", {580, 255}, 0.5f);
            addEnemy("FishThrowerZombie", {580, 96}, 0.5f);
        });
    addStep(TASK_CARD_PLAYED, [this] {
        hand().getCardOnHand(0)->setCard(cCardLevel(kArmy, 3));
        teachPlacing(0, {370, 51}, 50);
    });
    addStep(TASK_ENEMY_DIES, [this] { letFight(); });
    addStep(TASK_CARD_PLAYED, [this] {
        setNextCard("Healer");
        cHero* first = needUnit(kArmy, 3);
        teachMergingUnits(needUnit(kArmy, 3, first), first);
    });
    addStep(TASK_ENEMY_DIES, [this] { letFight(); }, [this] { endWaves(); });
    getTaskManager().setTaskID(0);
}
