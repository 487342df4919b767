#include "game/lessons/battle_tutorial.h"

#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/dialog_tips.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/field/field_touch.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/enemy_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/lessons/text_desc.h"
#include "game/lessons/tutorial_hand.h"
#include "game/ui/node_effects.h"
#include "game/ui/shadow_layer.h"

cHeroBarList& BattleTutorial::hand() {
    return *battle().getHeroBarList();
}

void BattleTutorial::addDialogComponent(Node* screen) {
    _screen = screen;
    _shadow = ShadowLayer::create();
    _shadow->setVisible(false);
    Node* place = screen->find("node_shadow_tutorial");
    (place ? place : screen)->addChild(_shadow);
    screen->addChild(_info = make<cTextDesc>(), kOverAll);
}

void BattleTutorial::init() {
    holdWaves(true);
    allowCard(-1);
    hand()._isCanMerge = false;
    for (int i = 2; i < cHeroBarList::kSlots; ++i) hand().getCardOnHand(i)->setIsEnableMerge(false);
}

void BattleTutorial::leave() {
    removeHand();
    hideInfo();
    _shadow->setVisible(false);
    if (_pointer) _pointer->hide();
}

void BattleTutorial::addStep(int event, Act start, Act done) {
    auto ignoreObject = [](Act act) {
        return act ? cTask::Callback([act](Object*) { act(); }) : cTask::Callback();
    };
    getTaskManager().addTask(event, ignoreObject(start), ignoreObject(done));
}

void BattleTutorial::finish() {
    leave();
    holdWaves(false);
    battle().getHeroFactory().setIsEnable(true);
    if (_keptInPlace) _keptInPlace->setSubState(cHero::SUB_NO_SELECT, false);
    for (int i = 0; i < cHeroBarList::kSlots; ++i) {
        hand().getCardOnHand(i)->setIsEnableSlot(true);
        hand().getCardOnHand(i)->setIsEnableMerge(true);
    }
    hand()._isCanMerge = hand()._isEnableMergeToGame = hand()._isCanDropArmy = true;
    hand()._forcePos = {};
    battle().getFieldTouch().setIsDragMove(true);
}

void BattleTutorial::holdWaves(bool hold) {
    battle().getMapLoader().getEnemySpawn()->setIsEnable(!hold);
    battle().getManaBar()->setIsEnable(!hold);
}

void BattleTutorial::allowCard(int slot) {
    for (int i = 0; i < cHeroBarList::kSlots; ++i) hand().getCardOnHand(i)->setIsEnableSlot(i == slot);
}

// --- Gestures

void BattleTutorial::teachPlacing(int slot, Vec2 point, float light) {
    point += cUtils::getPosMore();
    Vec2 place = battle().convertToWorldSpace(point);
    battle().getHeroFactory().setIsEnable(false);
    allowCard(slot);
    hand()._isEnableMergeToGame = false;
    hand()._isCanDropArmy = true;
    hand()._forcePos = point;
    setLight(place, light);
    showHandMove(posSlot(slot), place);
}

void BattleTutorial::teachMergingCards() {
    constexpr Vec2 kNowhere{9999, 9999};
    battle().getHeroFactory().setIsEnable(false);
    allowCard(0);
    hand()._isCanMerge = true;
    hand()._forcePos = kNowhere;
    _shadow->setVisible(false);
    showHandMove(posSlot(0), posSlot(1));
}

void BattleTutorial::teachMergingUnits(cHero* dragged, cHero* into) {
    battle().getHeroFactory().setIsEnable(false);
    allowCard(-1);
    _keptInPlace = into;
    into->setSubState(cHero::SUB_NO_SELECT, true);
    _shadow->setVisible(false);
    showHandMove(posBody(dragged), posBody(into));
}

void BattleTutorial::teachMergingInto(cHero* unit) {
    battle().getHeroFactory().setIsEnable(false);
    allowCard(1);
    hand()._isEnableMergeToGame = true;
    hand()._isCanDropArmy = false;
    hand()._forcePos = unit->getMiddle();
    setLight(posBody(unit), 100);
    showHandMove(posSlot(1), posBody(unit));
}

void BattleTutorial::letFight() {
    leave();
    allowCard(-1);
    battle().getHeroFactory().setIsEnable(true);
    for (const Ref<cHero>& enemy : battle().getTeam(1).getListHero())
        if (enemy->isAvailable() && enemy->getHealth() > 0) return;
    getTaskManager().checkDoneTask(TASK_ENEMY_DIES);  // the last one has already fallen
}

// --- What there is to work with

void BattleTutorial::dealCards(const char* first, const char* second, const char* next) {
    for (int slot : {0, 1}) {
        cCardLevel card;
        card.setHeroCard(slot == 0 ? first : second, 1);
        hand().getCardOnHand(slot)->setCard(card);
    }
    if (next) setNextCard(next);
}

void BattleTutorial::setNextCard(const char* army) {
    hand().setNextHero(cCardLevel(army));
}

cHero* BattleTutorial::addUnit(const char* army, int star, Vec2 point) {
    if (cArmyLimit* limit = battle().getArmyLimit()) limit->increaseArmy();
    return battle().dropArmy(cCardLevel(army, star), point + cUtils::getPosMore(), 0);
}

cHero* BattleTutorial::needUnit(const char* army, int star, const cHero* besides) {
    for (const Ref<cHero>& unit : battle().getTeam(0).getListHero())
        if (unit != besides && unit->isCanMerge() && unit->getHeroID() == army && unit->getStar() == star)
            return unit;
    return addUnit(army, star, besides ? Vec2{200, 100} : Vec2{200, 200});
}

cHero* BattleTutorial::addEnemy(const char* army, Vec2 point, float health) {
    cHero* enemy = battle().getHeroFactory().addHero({army, 1});
    enemy->setPosHero(point + cUtils::getPosMore());
    enemy->setHealth(health * float(enemy->getMaxHealth()));
    return enemy;
}

void BattleTutorial::endWaves() {
    finish();
    battle().getMapLoader().getEnemySpawn()->setDone();
}

// --- On the screen

void BattleTutorial::addGuide() {
    _info->showCat();
    _info->setDirection(BOTTOM_RIGHT);
    cUtils::setPositionPercent(_info, {81, 63});
}

void BattleTutorial::showInfo(const char* textKey) {
    _info->setText(cText::getText(text_main, textKey));
}

void BattleTutorial::showInfo(const char* textKey, Vec2 at, Corner tail) {
    showInfo(textKey);
    _info->setPosition(at);
    _info->setDirection(tail);
}

void BattleTutorial::hideInfo() {
    _info->setVisible(false);
}

void BattleTutorial::setLight(Vec2 at, float radius) {
    _shadow->setLight(at, radius);
}

void BattleTutorial::showHandMove(Vec2 from, Vec2 to) {
    removeHand();
    _handMove = cGameUtils::createHandMove(from, to, 0.75f);
    _screen->addChild(_handMove);
}

void BattleTutorial::addPointer() {
    _shadow->parent()->setZ(kOverAll - 1);  // the cards can't be used meanwhile
    _screen->addChild(_pointer = cTutorialHand::create(), kOverAll);
    _pointer->setScaleHand(0.75f);
}

void BattleTutorial::removeHand() {
    if (_handMove) _handMove->removeFromParent();
}

cDialogTips* BattleTutorial::openTip() {
    auto* dialog = cDialog::createDialog<cDialogTips>();
    dialog->_callBackBtnClose = [] {
        if (auto* battle = cGameView::_gameViewInstance) battle->checkDoneTask(TASK_TIP_CLOSED);
    };
    return dialog;
}

void BattleTutorial::onceSeen(Act act) {
    constexpr float kMergeShows = 0.8f;
    _screen->after(kMergeShows, "merge seen", [this, act = std::move(act)] {
        cDialog::_dialogList.empty() ? act() : onceSeen(act);  // the menu may have been opened meanwhile
    });
}

Vec2 BattleTutorial::posSlot(int slot) {
    return hand().getCardOnHand(slot)->getPosSlot();
}

Vec2 BattleTutorial::posBody(const cHero* unit) {
    return battle().convertToWorldSpace(unit->position() + Vec2{0, 20});
}
