#include "game/battle/attacks/attack_boomerang.h"

#include <algorithm>

#include "game/battle/attacks/forward_project_fly.h"
#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/layers.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/ui/resources_ex.h"

void cAttackBoomerang::loadRender(const std::string& layout) {
    addRender(layout, 0.5f);
    if (!_render) return;
    for (auto [ghost, opacity] : {std::pair{&_ghosts[0], 120.f}, {&_ghosts[1], 70.f}}) {
        *ghost = layouts().createWithURL(layout);
        (*ghost)->setScale(0.5f);
        (*ghost)->setOpacity(opacity);
        (*ghost)->setVisible(false);  // until it has flown far enough
        battle().addToGameView((*ghost)->owner(), kOverField);
    }
}

void cAttackBoomerang::loadRenderLevel(int star) {
    showLevel(_render, star);
    for (auto& ghost : _ghosts) showLevel(ghost, star);
}

void cAttackBoomerang::loadProjectFly(const ulo::Json& attackType) {
    Vec2 reach = (posEnd - posStart).normalized() * float(attackType.toInt("range_max"));
    _fly = addProjectFly<cForwardProjectFly>();
    _fly->setProjectFly(attackType, attackType.toFloat("speed_cell_s", 10), posStart, posStart + reach);
}

void cAttackBoomerang::onUpdate(float dt) {
    if (isDestroy() || _isExploded) return;
    _fly->onUpdate(dt);
    spin();
    moveGhosts();
    moveTrail();
    if (!_fly->isCollided()) return checkHitEnemies();
    if (_isBack) return attack();
    turnBack();
}

void cAttackBoomerang::spin() {
    float degrees = _fly->getRotateSpeed();
    if (degrees == 0 || !_render) return;
    _render->setRotation(_render->getRotation() + degrees);
    for (auto& ghost : _ghosts)
        if (ghost) ghost->setRotation(_render->getRotation() + degrees);
}

void cAttackBoomerang::moveGhosts() {
    int steps = 0;
    for (auto& ghost : _ghosts) {
        const Vec2* place = _fly->placeBefore(steps += 3);
        if (!ghost || !place) continue;
        ghost->setVisible(true);
        ghost->setPosition(*place);
    }
}

void cAttackBoomerang::turnBack() {
    _isBack = true;
    _heroesHit.clear();
    const cHero* thrower = attackInfo.attacker;
    _fly->setTarget(thrower ? thrower->position() : posStart);
}

void cAttackBoomerang::checkHitEnemies() {
    enemies().forEachHero([this](cHero& unit) { hitEnemy(unit); });
    if (cCastle* castle = enemies().getCastle()) hitEnemy(*castle);
}

void cAttackBoomerang::hitEnemy(cHero& unit) {
    if (!unit.isCanTarget() || !unit.isCollideRect(position())) return;
    auto isUnit = [&](auto& hit) { return hit.get() == &unit; };
    if (std::find_if(_heroesHit.begin(), _heroesHit.end(), isUnit) != _heroesHit.end()) return;
    _heroesHit.push_back(&unit);
    unit.getHit(attackInfo, isCritical);
}

void cAttackBoomerang::attack() {
    _isExploded = true;
    for (auto& ghost : _ghosts)
        if (ghost) ghost->owner()->removeFromParent();
    cHero* thrower = attackInfo.attacker;
    if (!thrower || !thrower->isAvailable()) return fadeAway();
    destroy();
    if (thrower->getCurStateName() == STATE_ATTACK)
        thrower->getCurState()->invoke(EVENT_BOOMERANG_BACK, nullptr);
}

void cAttackBoomerang::setSpeedUpAtk(float factor) {
    cAttack::setSpeedUpAtk(factor);
    for (auto& ghost : _ghosts)
        if (ghost) ghost->setSpeedUp(factor);
}

void cAttackBoomerang::removeTrail() {
    cAttack::removeTrail();
    for (auto& ghost : _ghosts)
        if (ghost) ghost->owner()->removeFromParent();
}
