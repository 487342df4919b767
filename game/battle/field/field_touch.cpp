#include "game/battle/field/field_touch.h"

#include <algorithm>

#include "game/battle/behaviours/behavior_move_to_attack.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/ai_tracking.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/field/target_link_effect.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"
#include "game/battle/units/hero.h"

void FieldTouch::start() {
    _link = cTargetLinkEffect::create();
    battle().addToGameView(_link->owner(), 0);
}

cHero* FieldTouch::selectHero(Vec2 point, int team) {
    return battle().getTeam(team).findTouched(point, [](const cHero& unit) {
        return unit.isAvailable() && !unit.isSubState(cHero::SUB_NO_SELECT) && !unit.isHeartObj();
    });
}

void FieldTouch::onTouchBegin(Vec2 point) {
    _start = point;
    cHero* unit = selectHero(point, 0);
    _heroSelected = unit;
    if (!unit) return;
    _grip = unit->position() - point;
    unit->setFocus(true, false);
    _link->setTarget(unit);
    if (unit->isCanMerge()) battle().getHeroFactory().checkNotify(unit->getHeroID(), unit->getStar(), unit);
    battle().slowDown();
}

bool FieldTouch::onTouchMove(Vec2 point) {
    if (!_heroSelected) return false;
    _link->onTouchMove(point, goal(point));
    return true;
}

void FieldTouch::onUpdate() {
    _link->onUpdate();
}

void FieldTouch::setIsEnemyLink(bool enable) {
    _link->setIsEnemyLink(enable);
}

// A tap sends no cat away, and may mean the enemy that stands before it.
void FieldTouch::onTouchEnded(Vec2 point) {
    bool isTap = point.distanceTo(_start) <= Touch::kTapWay;
    cHero* enemy = battle().isPVPMode() ? nullptr : selectHero(point, 1);
    if (!_heroSelected) return focusEnemy(enemy);
    battle().stopSlowDown();
    bool isEnemyMeant = isTap && enemy && cTeam::isMeantBefore(*enemy, *_heroSelected, point);
    bool isOrdered =
        isTap || battle().isEndGame() || !_heroSelected->isAvailable() || order(_link->getHeroLink());
    if (!isOrdered && _isDragMove) walkTo(goal(point));
    letGo();
    if (isEnemyMeant) focusEnemy(enemy);
}

void FieldTouch::letGo() {
    if (_heroSelected && _heroSelected->isAvailable()) _heroSelected->setFocus(false, false);
    _heroSelected = nullptr;
    _link->setTarget(nullptr);
    battle().getHeroFactory().checkNotify("", -1, nullptr);
}

// --- Orders

static void attack(cHero& unit, cHero* enemy) {
    unit._orderedTarget = enemy;
    auto* move = unit.setStateBehavior<cBehaviorMoveToAttack>(STATE_MOVE_TO_ATTACK);
    if (!move) {  // it is casting, and looks for its target afterwards
        unit.setStateBehavior(STATE_IDLE);
        return;
    }
    move->setHeroTarget(enemy);
    move->checkRelink(enemy, true);
}

static bool merge(cHero& unit, cHero& other) {
    std::string id = unit.getHeroID(), otherId = other.getHeroID();
    int star = unit.getStar();
    if (!battle().getDeck().checkMerge(unit, other)) return false;
    if (auto* tracking = battle().getAITracking()) tracking->trackMergeArmyOnBoard(id, star, otherId);
    return true;
}

bool FieldTouch::order(cHero* other) {
    if (!other || !other->isAvailable()) return false;
    if (other->getTeam() == _heroSelected->getTeam()) return merge(*_heroSelected, *other);
    if (!_heroSelected->isCanAttack(other)) return false;
    attack(*_heroSelected, other);
    battle().checkDoneTask(TASK_ATTACK_ORDERED);
    return true;
}

// It goes where the finger points. But a short way is meant from where it stands, not from its face.
Vec2 FieldTouch::goal(Vec2 point) const {
    float far = point.distanceTo(_start) / _heroSelected->getTall() - 1;
    return point + _grip * std::clamp(1 - far, 0.f, 1.f);
}

void FieldTouch::walkTo(Vec2 point) {
    point = battle().checkOutSide(point);
    _heroSelected->_orderedTarget = nullptr;
    _heroSelected->_posMarkAround = point;  // who is casting goes there afterwards
    _heroSelected->setStateBehavior(STATE_MOVE_TO);
}

// The army goes for it, and whom it attacks turns to it at once, if that one can fight it.
void FieldTouch::focusEnemy(cHero* enemy) {
    Weak<cHero>& focus = battle().getHeroFactory()._heroFocus;
    if (enemy && enemy == focus) return;
    if (focus && focus->isAvailable()) focus->setFocus(false, true);
    focus = nullptr;
    cHero* attacked = enemy ? enemy->getHeroToAttack() : nullptr;
    bool isFighting = attacked && attacked->isCanTarget() && !attacked->isHeartObj() &&
                      attacked->getTeam() != enemy->getTeam() && !enemy->isSubState(cHero::SUB_UNDERGROUND);
    if (!isFighting) return;
    focus = enemy;
    enemy->setFocus(true, true);
    if (!attacked->isHealer() && attacked->isCanAttack(enemy)) attack(*attacked, enemy);
}
