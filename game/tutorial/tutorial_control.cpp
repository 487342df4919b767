#include "game/tutorial/tutorial_control.h"

#include "game/battle/hand/hero_bar_list.h"
#include "game/battle/units/hero.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/hero_factory.h"
#include "game/battle/view/tutorial_task.h"
#include "game/core/utils.h"
#include "game/dialogs/dialog_tips.h"

static constexpr const char* kArmy = "Swordsman";
static constexpr Vec2 kFirstPlace{300, 230}, kSecondPlace{300, 70};  // of the field at its design size
static constexpr Vec2 kBody{0, 20};

void cTutorialControl::addDialogComponent(Node* screen) {
    BattleTutorial::addDialogComponent(screen);
    addGuide();
}

void cTutorialControl::addTask() {
    getTaskManager().reset();
    addStep(TASK_BATTLE_BEGINS, [this] { dealCards(); });
    addStep(TASK_CARD_PLAYED, [this] { teachPlacing(0, "txt_tut_text_1", kFirstPlace); });
    addStep(TASK_CARD_PLAYED, [this] { teachPlacing(1, "txt_tut_text_2", kSecondPlace); });
    addStep(
        TASK_CARD_PLAYED, [this] { teachMergingUnits(); },
        [] { cDialog::createDialog<cDialogTips>()->setTipMergeArmy(kArmy); });
    addStep(TASK_CARD_PLAYED, [this] { teachMergingCards(); });
    addStep(
        TASK_CARD_PLAYED, [this] { teachMergingCardIntoUnit(); }, [this] { endLesson(); });
    getTaskManager().setTaskID(0);
}

void cTutorialControl::init() {
    holdBattle(true);
    allowCard(-1);
    for (int i = 2; i < cHeroBarList::kSlots; ++i) hand().getCardOnHand(i)->setIsEnableMerge(false);
    hand()._isCanMerge = hand()._isEnableMergeToGame = false;
}

// --- Its steps

void cTutorialControl::dealCards() {
    cCardLevel card;
    card.setHeroCard(kArmy, 1);
    for (int slot : {0, 1}) hand().getCardOnHand(slot)->setCard(card);
    hand().setNextHero(card);
}

void cTutorialControl::teachPlacing(int slot, const char* textKey, Vec2 point) {
    point += cUtils::getPosMore();
    Vec2 place = view().convertToWorldSpace(point);
    hand().setNextHero(cCardLevel(kArmy));
    hand()._forcePos = point;
    allowCard(slot);
    showInfo(textKey);
    setLight(place, 100);
    showHandMove(posSlot(slot), place);
}

static Vec2 posBody(const cHero* unit) {
    return cGameView::_gameViewInstance->convertToWorldSpace(unit->position() + kBody);
}

// Guards on the castle belong to the team, too.
static std::vector<cHero*> placedUnits() {
    std::vector<cHero*> units;
    for (const Ref<cHero>& unit : cGameView::_gameViewInstance->getTeam(0).getListHero())
        if (!unit->isSubState(cHero::SUB_CASTLE_SPIRIT)) units.push_back(unit);
    return units;
}

void cTutorialControl::teachMergingUnits() {
    auto units = placedUnits();
    _dragged = units[0];
    _merged = units[1];
    _merged->setSubState(cHero::SUB_NO_SELECT, true);  // it stays where it is
    hand().setNextHero(cCardLevel(kArmy));
    allowCard(-1);
    hideLight();
    showInfo("txt_tut_text_3");
    showHandMove(posBody(_dragged), posBody(_merged));
}

void cTutorialControl::teachMergingCards() {
    hand()._isCanMerge = true;
    hand()._forcePos = kNowhere;
    allowCard(0);
    showInfo("txt_tut_text_4");
    showHandMove(posSlot(0), posSlot(1));
}

void cTutorialControl::teachMergingCardIntoUnit() {
    hand()._isEnableMergeToGame = true;
    hand()._isCanDropArmy = false;
    hand()._forcePos = _merged->position();
    allowCard(1);
    showInfo("txt_tut_text_5");
    setLight(posBody(_merged), 100);
    showHandMove(posSlot(1), posBody(_merged));
}

void cTutorialControl::endLesson() {
    _merged->setSubState(cHero::SUB_NO_SELECT, false);
    finish();
}
