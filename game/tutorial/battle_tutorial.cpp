#include "game/tutorial/battle_tutorial.h"

#include "game/battle/hand/hero_bar_list.h"
#include "game/battle/view/enemy_spawn.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/hero_factory.h"
#include "game/battle/view/mana_bar.h"
#include "game/battle/view/map_loader.h"
#include "game/core/game_utils.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/ui/shadow_layer.h"
#include "game/ui/text_desc.h"

void BattleTutorial::addDialogComponent(Node* screen) {
    _screen = screen;
    _shadow = ShadowLayer::create();
    _shadow->setVisible(false);
    Node* place = screen->find("node_shadow_tutorial");
    (place ? place : screen)->addChild(_shadow);
    screen->addChild(_info = make<cTextDesc>(), kOverAll);
}

void BattleTutorial::leave() {
    removeHand();
    hideInfo();
    hideLight();
}

void BattleTutorial::addStep(int event, Act start, Act done) {
    auto ignoreObject = [](Act act) {
        return act ? cTask::Callback([act](Object*) { act(); }) : cTask::Callback();
    };
    getTaskManager().addTask(event, ignoreObject(start), ignoreObject(done));
}

// --- On the screen

void BattleTutorial::addGuide() {
    constexpr int kBottomRight = 3;
    _info->showCat();
    _info->setDirection(kBottomRight);
    cUtils::setPositionPercent(_info, {81, 63});
}

void BattleTutorial::showInfo(const char* textKey) {
    _info->setText(cText::getText(text_main, textKey));
}

void BattleTutorial::showInfo(const char* textKey, Vec2 at, int corner) {
    showInfo(textKey);
    _info->setPosition(at);
    _info->setDirection(corner);
}

void BattleTutorial::hideInfo() {
    _info->setVisible(false);
}

void BattleTutorial::setLight(Vec2 at, float radius) {
    _shadow->setLight(at, radius);
}

void BattleTutorial::hideLight() {
    _shadow->setVisible(false);
}

void BattleTutorial::showHandMove(Vec2 from, Vec2 to) {
    removeHand();
    _handMove = cGameUtils::createHandMove(from, to, 0.75f);
    _screen->addChild(_handMove);
}

void BattleTutorial::removeHand() {
    if (_handMove) _handMove->removeFromParent();
}

// --- The battle

cGameView& BattleTutorial::view() {
    return *cGameView::_gameViewInstance;
}

cHeroBarList& BattleTutorial::hand() {
    return *view().getHeroBarList();
}

Vec2 BattleTutorial::posSlot(int slot) {
    return hand().getCardOnHand(slot)->getPosSlot();
}

void BattleTutorial::holdBattle(bool hold) {
    view().getHeroFactory().setIsEnable(!hold);
    view().getMapLoader().getEnemySpawn()->setIsEnable(!hold);
    view().getManaBar()->setIsEnable(!hold);
}

void BattleTutorial::allowCard(int slot) {
    for (int i = 0; i < cHeroBarList::kSlots; ++i) hand().getCardOnHand(i)->setIsEnableSlot(i == slot);
}

void BattleTutorial::finish() {
    leave();
    holdBattle(false);
    for (int i = 0; i < cHeroBarList::kSlots; ++i) {
        hand().getCardOnHand(i)->setIsEnableSlot(true);
        hand().getCardOnHand(i)->setIsEnableMerge(true);
    }
    hand()._isCanMerge = hand()._isEnableMergeToGame = hand()._isCanDropArmy = true;
    hand()._forcePos = {};
}
