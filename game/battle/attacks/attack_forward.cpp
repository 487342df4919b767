#include "game/battle/attacks/attack_forward.h"

#include "engine/draw/view.h"
#include "engine/widgets/particles.h"
#include "game/battle/attacks/forward_project_fly.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/hero_skill.h"
#include "game/ui/node_action.h"

void cAttackForward::loadRender(const std::string& layout) {
    addRender(layout, 0.375f);
    if (_render) _particles = dynamic_cast<Particles*>(_render->owner()->child("particle"));
}

void cAttackForward::launch(const ulo::Json& attackType) {
    auto* fly = addProjectFly<cForwardProjectFly>();
    fly->isRotate = attackType.toBoolean("is_rotate");
    fly->setProjectFly(attackType, attackType.toFloat("speed_cell_s", 10), posStart, posEnd);
    animExplosion = attackType.toString("anim_explosion");
    animForeground = attackType.toString("anim_foreground");
    _isFollowHero = attackType.toString("special_move") == "follow";
    playAnim(attackType.toString("anim"));
}

void cAttackForward::loadProjectFly(const ulo::Json& attackType) {
    launch(attackType);
    bool isTurned = attackInfo.attacker && !attackInfo.attacker->isTurnRight();
    if (isTurned && !_projectFly->isRotate && !attackType.toString("anim").empty()) setScaleX(-scaleX());
}

void cAttackForward::onUpdate(float dt) {
    if (isDestroy()) return;
    if (hasLeftScreen()) return destroy();
    Vec2 before = position();
    _projectFly->onUpdate(dt);
    moveTrail();
    emitBackwards(before - position());

    bool isTargetThere = _target && _target->isAvailable();
    if (_isFollowHero && isTargetThere) aimAgain();
    if (!_projectFly->isCollided()) return;
    if (!_isFollowHero || isTargetThere) attack();
    destroy();
    showExplosion();
    if (!animForeground.empty()) battle().addEffectForeground(position(), animForeground, 0.5f);
}

// Who stands at a castle may throw from beyond the edge.
bool cAttackForward::hasLeftScreen() {
    bool wasThere = _isOnScreen;
    _isOnScreen = Rect({}, View::visibleSize()).contains(worldPosition());
    return wasThere && !_isOnScreen;
}

void cAttackForward::emitBackwards(Vec2 way) {
    float degrees = std::atan2(way.y, way.x) * 57.29578f;
    for (Particles* particles : {_particles.get(), _particleTrail.get()})
        if (particles) particles->setAngle(degrees);
}

void cAttackForward::aimAgain() {
    if (_target->isHeartObj() || _target->isImportal() || _target->isSubState(cHero::SUB_APPEARING)) return;
    Vec2 aim = targetPart == "foot" ? _target->getFootPos() : _target->getCenterPos();
    static_cast<cForwardProjectFly*>(_projectFly.get())->setTarget(aim);
}

// --- Healing

void cHealForward::loadProjectFly(const ulo::Json& attackType) {
    launch(attackType);
}

void cHealForward::attack() {
    cHero* healer = attackInfo.attacker;
    auto* skill = healer && healer->isAvailable() ? healer->getSkill("SkillBuffHeal") : nullptr;
    if (skill && _target) _target->recoverHealth(float(skill->getValue()), true, healer);
}
