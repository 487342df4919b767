#include "game/battle/attacks/attack.h"

#include <algorithm>
#include <map>

#include "engine/widgets/particles.h"
#include "engine/widgets/trail.h"
#include "game/battle/attacks/attack_boomerang.h"
#include "game/battle/attacks/attack_curve.h"
#include "game/battle/attacks/attack_curve_drop.h"
#include "game/battle/attacks/attack_forward.h"
#include "game/battle/attacks/attack_marks.h"
#include "game/battle/attacks/attack_trap.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/layers.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/core/utils.h"
#include "game/ui/resources_ex.h"

template <class Kind>
static cAttack* newAttack() {
    return make<Kind>();
}

static const std::map<std::string, cAttack* (*)(), std::less<>> kKinds{
    {"kill_self", newAttack<cAttackMelee>},     {"forward", newAttack<cAttackForward>},
    {"drop_down", newAttack<cAttackForward>},   {"buff_health", newAttack<cHealForward>},
    {"curve", newAttack<cAttackCurve>},         {"curve_drop", newAttack<cAttackCurveDrop>},
    {"boomerang", newAttack<cAttackBoomerang>}, {"trap", newAttack<cAttackTrap>},
};

cAttack* cAttack::createAttack(const ulo::Json& attackType) {
    auto kind = kKinds.find(attackType.toString("type"));
    return kind == kKinds.end() ? newAttack<cAttackMelee>() : kind->second();
}

void cAttack::setAttackInfo(const cAttackInfo& info) {
    attackInfo = info;
    if (info.attacker) _team = info.attacker->getTeam();
}

cTeam& cAttack::friends() const {
    return battle().getTeam(_team);
}

cTeam& cAttack::enemies() const {
    return battle().getTeam(1 - _team);
}

// --- The strike

void cAttack::attack() {
    if (_target && _target->isAvailable()) _target->getHit(this);
    destroy();
    if (auto* stone = component<cBrokenStone>(cBrokenStone::COMPONENT_NAME))
        attackInfo.damage = attackInfo.damage * stone->damageAoePercent / 100;
    if (rangeAOE.getIsEnable()) splash();
}

void cAttack::splash() {
    rangeAOE.setPos(position());
    cCastle* castle = enemies().getCastle();
    if (castle && castle->isInRangeAOECenter(rangeAOE)) castle->getHit(attackInfo, isCritical);
    enemies().forEachHero([this](cHero& unit) {
        if (unit.isAvailable() && &unit != _target && reaches(unit) && unit.isInRangeAOECenter(rangeAOE))
            splash(unit);
    });
}

bool cAttack::reaches(const cHero& unit) const {
    if (unit.isSubState(cHero::SUB_UNDERGROUND)) return false;
    const cHero* attacker = attackInfo.attacker;
    return !unit.isFlying() || (attacker && attacker->isReachingFlying());
}

// Full up to half of the area's width, then less and less.
void cAttack::splash(cHero& unit) {
    cAttackInfo info = attackInfo;
    info.isCheckMiss = false;
    double beyond = position().distanceTo(unit.getCenterPos()) / float(std::max(rangeAOE.radiusW, 1)) - 0.5;
    if (beyond > 0) info.damage = int(info.damage - beyond * info.damage);
    unit.getHit(info, isCritical);
}

// --- What is seen of it

void cAttack::addRender(const std::string& layout, float scale) {
    if (layout.empty()) return;
    _render = layouts().createWithURL(layout);
    _render->setScale(scale);
    _render->addToParent(this);
}

void cAttack::showLevel(const cNodeAction* render, int star) {
    Node* picture = render && star > 1 ? render->owner()->child("root") : nullptr;
    if (picture)
        picture->setPicture(cUtils::replaceString(picture->picture(), "lv1", "lv" + std::to_string(star)));
}

void cAttack::playAnim(const std::string& name) {
    if (_render && !name.empty()) _render->playActionLoop(name);
}

void cAttack::showExplosion() const {
    if (animExplosion.empty()) return;
    auto* effect = battle().addEffect(position(), animExplosion, 0.5f);
    if (effect->isAnimExist("explosion")) effect->setAutoRemoved("explosion");
}

void cAttack::fadeAway() {
    if (!_render) return destroy();
    _render->stop(0);
    _render->owner()->run(act::sequence({act::fadeOut(0.5f), act::call([this] { destroy(); })}));
}

// Rests with the battle: what it has been told to do may still hurt somebody.
void cAttack::setSpeedUpAtk(float factor) {
    if (_render) _render->setSpeedUp(factor);
    bool isPaused = factor == 0;
    if (isPaused == std::exchange(_isPaused, isPaused)) return;
    if (isPaused)
        pauseTree();
    else
        resumeTree();
}

// --- Its trail

Trail* cAttack::getTrail() const {
    return _trail;
}

void cAttack::addTrail(const ulo::Json& trail) {
    if (!trail.exists()) return;
    std::string path = trail.toString("path");
    if (trail.toString("type") == "particle") {
        _particleTrail = make<Particles>(path);
        if (!_particleTrail) return;
        _particleTrail->setScale(trail.toFloat("scale") * 0.375f);
        battle().addToGameView(_particleTrail, kOverField);
        return;
    }
    _trail = make<Trail>("gfx_more/rect_20.png", 0.2f, trail.toFloat("width", 8));
    if (!_trail) return;
    _trail->setFade(0, 0.5f);
    battle().addToGameView(_trail, kOverField);
}

void cAttack::moveTrail() {
    if (_trail) _trail->setPosition(position());
    if (_particleTrail) _particleTrail->setPosition(position());
}

void cAttack::onUpdateSpeed(float dt) {
    if (_trail) _trail->update(dt);
    if (_particleTrail) _particleTrail->update(dt);
}

void cAttack::removeTrail() {
    if (_trail) _trail->removeFromParent();
    if (!_particleTrail) return;
    _particleTrail->stop();
    _particleTrail->setAutoRemove(true);
}

// --- A blow

void cAttackMelee::loadProjectFly(const ulo::Json&) {
    addProjectFly<cProjectFly>();
}

void cAttackMelee::onUpdate(float dt) {
    if (isDestroy()) return;
    _projectFly->onUpdate(dt);
    if (!_projectFly->isHasReachTarget()) return;
    setPosition(posStart);
    attack();
    showExplosion();
}
