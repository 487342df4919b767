#include "game/battle/attacks/attack_curve.h"

#include "engine/widgets/trail.h"
#include "game/battle/attacks/bounce_effect.h"
#include "game/battle/attacks/curve_project_fly.h"
#include "game/battle/attacks/forward_project_fly.h"
#include "game/battle/field/layers.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/ui/node_action.h"

void cAttackCurve::loadRender(const std::string& layout) {
    addRender(layout, 0.375f);
}

void cAttackCurve::loadRenderLevel(int star) {
    showLevel(_render, star);
}

void cAttackCurve::loadProjectFly(const ulo::Json& attackType) {
    animExplosion = attackType.toString("anim_explosion");
    auto* fly = addProjectFly<cCurveProjectFly>();
    fly->isRotate = attackType.toInt("is_rotate", 1) != 0;
    fly->setProjectFly(attackType.toFloat("speed_cell_s", 10), posStart, posEnd,
                       attackType.toFloat("height"));
    if (!attackType.toString("anim").empty() && posEnd.x > posStart.x) setScaleX(-scaleX());
}

void cAttackCurve::onUpdate(float dt) {
    if (isDestroy() || _isExploded) return;
    if (_projectFly->isCollided() || _projectFly->isHasReachTarget()) return attack();
    _projectFly->onUpdate(dt);
    moveTrail();
    if (_target && _target->isCollideAttack(position(), -7)) attack();
}

void cAttackCurve::moveTrail() {
    cAttack::moveTrail();
    Trail* trail = getTrail();
    if (!trail) return;
    trail->setZ(z() - 1);
    Node* tail = _render ? _render->owner()->child("node_tail") : nullptr;
    if (tail) trail->setPosition(battle().convertToGameSpace(tail->worldPosition()));
}

bool cAttackCurve::isHit() const {
    return _target->isCanTarget() && (_target->isHeartObj() || _target->isCollideAttack(position(), 10));
}

void cAttackCurve::attack() {
    _isExploded = true;
    setZ(amongUnits(position().y));
    if (!_target) return cAttack::attack();
    if (!isHit()) return miss();
    cAttack::attack();
    showExplosion();
    bounce();
}

void cAttackCurve::miss() {
    if (!animExplosion.empty()) {
        destroy();
        showExplosion();
    } else if (_render) {
        _render->playActionNoLoop("hit", [this] { fadeAway(); });
    } else {
        destroy();
    }
}

void cAttackCurve::bounce() {
    auto* marker = component<cBounceEffect>(cBounceEffect::COMPONENT_NAME);
    cHero* next =
        marker && !marker->isBouncedAll() ? marker->findNext(enemies(), position(), _target) : nullptr;
    if (!next) return;
    marker->addHero(next);
    attackInfo.damage = marker->getDamage();
    if (attackInfo.damage < 1) return;
    constexpr float kSpeed = 20;
    addProjectFly<cForwardProjectFly>()->setProjectFly(ulo::Json::NOTHING, kSpeed, position(),
                                                       next->getCenterPos());
    _target = next;
    isDestroyed = _isExploded = false;
}
