#include "game/lessons/tutorial_using_item.h"

#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/spells/gp_item_list.h"
#include "game/battle/spells/item_effect.h"
#include "game/battle/tutorial_task.h"
#include "game/battle/units/hero.h"
#include "game/core/data_json.h"
#include "game/lessons/tutorial_hand.h"

static constexpr const char* kFollow = "follows the finger";

bool cTutorialUsingItem::isDue(const cGameView& battle) {
    return cGPItemList::of(battle.getNodeUI()) && !cSingleton<cUserItem>::GetInstance()->hasUsedItem();
}

void cTutorialUsingItem::addDialogComponent(Node* screen) {
    BattleTutorial::addDialogComponent(screen);
    addPointer();
    _items = cGPItemList::of(screen);
}

void cTutorialUsingItem::leave() {
    BattleTutorial::leave();
    _pointer->cancelAfter(kFollow);
}

void cTutorialUsingItem::addTask() {
    constexpr int kEnemies = 4;
    getTaskManager().reset();
    addStep(TASK_BATTLE_BEGINS, {});
    for (int i = 0; i < kEnemies; ++i) addStep(TASK_ENEMY_ARRIVES, {});
    auto endIfLearnt = [this] {
        if (cSingleton<cUserItem>::GetInstance()->hasUsedItem()) return finish();
        getTaskManager().setTaskID(kEnemies);  // it was a card: this step begins anew
    };
    addStep(TASK_SPELL_CAST, [this] { startTutorial(); }, endIfLearnt);
    getTaskManager().setTaskID(0);
}

void cTutorialUsingItem::startTutorial() {
    constexpr float kAllPauses = 1000;
    if (cSingleton<cUserItem>::GetInstance()->hasUsedItem()) return getTaskManager().leave();
    if (_items) _items->skipTime(kAllPauses);
    follow();
}

// Whom the last tick knew may have fallen: arrows that are in the air strike on while everybody stands still.
static cHero* findSeenEnemy() {
    constexpr float kWidth = 50;  // of an enemy
    for (int team : {0, 1}) battle().getTeam(team).onUpdateTarget();
    cHero* front = battle().getTeam(1).getHeroFront();
    return front && front->position().x < battle()._rectGame.maxX() - kWidth ? front : nullptr;
}

// The menu takes the chosen item out of the player's hand, so he may have to begin again.
void cTutorialUsingItem::follow() {
    constexpr float kOften = 0.1f;
    if (!_items || !_items->getCurItem()) return endTut();
    Node* next = findSeenEnemy();
    if (next && !_items->isInSelectItem()) next = _items->getCurItem()->owner();
    if (std::exchange(_pointsAt, next) != next) point();
    _pointer->after(kOften, kFollow, [this] { follow(); });
}

void cTutorialUsingItem::point() {
    if (!_pointsAt) {  // until others come
        _items->deselectCurItem();
        return finish();
    }
    holdWaves(true);
    allowCard(-1);
    battle().getHeroFactory().setIsEnable(false);
    _items->isInSelectItem() ? pointAtTarget() : pointAtItem();
}

void cTutorialUsingItem::pointAtItem() {
    Vec2 at = _items->getCurItem()->owner()->worldPosition();
    showInfo("txt_tut_select_item", at + Vec2{106, 98}, BOTTOM_LEFT);
    setLight(at, 50);
    _pointer->setFlip(false);
    _pointer->play(at, {60, 60});
}

// Where a clever opponent would use it.
static Vec2 targetOf(const std::string& itemId) {
    const ulo::Json& attr = cDataJson::getJson(json_items).at(itemId).at("attr");
    Ref<cItemEffect> spell = cItemEffect::create(itemId, attr, 1, 0);
    return battle().moveInside(spell ? spell->chooseTarget() : battle().getPosRandom());
}

void cTutorialUsingItem::pointAtTarget() {
    Vec2 at = battle().convertToWorldSpace(targetOf(_items->getCurItem()->getItemID()));
    hideInfo();
    setLight(at, 100);
    _pointer->setFlip(true);
    _pointer->play(at, {90, 90});
}

void cTutorialUsingItem::endTut() {
    finish();
    getTaskManager().leave();
}
