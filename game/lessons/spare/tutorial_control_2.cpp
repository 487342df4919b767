#include "game/lessons/spare/tutorial_control_2.h"

#include "game/battle/field/field_touch.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"
#include "game/battle/units/hero.h"

static constexpr const char* kArmy = "Swordsman";

void cTutorialControl2::addTask() {
    getTaskManager().reset();
    addStep(
        TASK_BATTLE_BEGINS, [] { dealCards(kArmy, kArmy, kArmy); },
        [] {
            battle().skipWave();
            addEnemy("Zombie", {150, 100}, 0.75f);
            addEnemy("Zombie", {160, 222}, 0.5f);
        });
    addStep(TASK_CASTLE_HIT, [] { battle().getFieldTouch().setIsDragMove(false); });
    addStep(
        TASK_CARD_PLAYED, [this] { teachPlacing(0, {150, 100}, 50); },
        [] { needUnit(kArmy, 1)->turnLeft(); });
    addStep(TASK_CARD_PLAYED, [this] {
        setNextCard(kArmy);
        explainAtSlot(1, "txt_tut_text_2");
        teachPlacing(1, {160, 220}, 50);
    });
    addStep(TASK_ENEMY_DIES, [this] { letFight(); });
    addStep(TASK_CARD_PLAYED, [this] {
        setNextCard("Healer");
        cHero* first = needUnit(kArmy, 1);
        teachMergingUnits(needUnit(kArmy, 1, first), first);
    });
    addStep(TASK_ENEMY_DIES, [this] { letFight(); });
    addStep(TASK_ATTACK_ORDERED, [this] { teachAttack(); });
    addStep(TASK_ENEMY_HIT, [this] { letFight(); });
    addStep(TASK_CARD_PLAYED, [this] {
        explainAtSlot(0, "txt_tut_text_4");
        teachMergingCards();
    });
    addStep(TASK_CARD_PLAYED, [this] {
        setNextCard("Healer");
        explainAtSlot(1, "txt_tut_text_5");
        teachMergingInto(needUnit(kArmy, 2));
    });
    addStep(TASK_ENEMY_DIES, [this] { letFight(); }, [this] { endWaves(); });
    getTaskManager().setTaskID(0);
}

void cTutorialControl2::explainAtSlot(int slot, const char* textKey) {
    showInfo(textKey, posSlot(slot) + Vec2{100, 110}, BOTTOM_LEFT);
}

void cTutorialControl2::teachAttack() {
    cHero* unit = needUnit(kArmy, 2);
    unit->setSubState(cHero::SUB_NO_SELECT, false);
    battle().getHeroFactory().setIsEnable(false);
    showHandMove(posBody(unit), posBody(addEnemy("Zombie", {305, 157})));
}
