#include "game/battle/attacks/attack_trap.h"

#include "engine/widgets/sprite.h"
#include "game/battle/attacks/curve_project_fly.h"
#include "game/battle/field/layers.h"
#include "game/battle/field/team.h"
#include "game/battle/skills/hero_skill.h"
#include "game/ui/node_action.h"

void cAttackTrap::loadProjectFly(const ulo::Json& attackType) {
    animExplosion = attackType.toString("anim_explosion");
    _shadow = attackType.toString("shadow");
    _timeLeft = attackType.toFloat("time_avail");
    setRadiusAOE(attackType.toString("radius_aoe"));
    _rangeCollision = rangeAOE;
    _rangeCollision.setSize(attackType.toString("radius_aoe_collision"));
    _trapId = attackType.toString("id");
    count(1);
    addProjectFly<cCurveProjectFly>()->setProjectFly(attackType.toFloat("speed_cell_s", 10), posStart, posEnd,
                                                     attackType.toFloat("height"));
    if (posEnd.x > posStart.x) setScaleX(-scaleX());
    playAnim("move");
}

// Throwers know by this how many of theirs lie there.
void cAttackTrap::count(int by) {
    if (!_trapId.empty()) friends().addAtkCount(_trapId, by);
}

void cAttackTrap::onUpdate(float dt) {
    if (_trapState == FLYING) return fly(dt);
    if (_trapState != READY) return;  // its animation goes on
    _timeLeft <= 0 ? spring() : trapReady();
    _timeLeft -= dt;
}

void cAttackTrap::fly(float dt) {
    if (_projectFly->isCollided() || _projectFly->isHasReachTarget()) return trapOpening();
    _projectFly->onUpdate(dt);
    moveTrail();
    if (_target && _target->isCollideAttack(position(), -7)) trapOpening();
}

// --- On the ground

void cAttackTrap::trapOpening() {
    _trapState = LANDING;
    setZ(amongUnits(position().y));
    if (!_shadow.empty()) {
        auto* shadow = make<Sprite>();
        shadow->setPicture(_shadow);
        addChild(shadow, -1);
    }
    play("land", [this] {
        _trapState = READY;
        playAnim("idle");
    });
}

template <class Call>
void cAttackTrap::forEachIn(cRangeAOE& area, Call call) {
    area.setPos(position() + Vec2{0, 5});
    enemies().forEachHero([&](cHero& unit) {
        if (unit.isAvailable() && !unit.isFlying() && unit.isInRangeAOE(area)) call(unit);
    });
}

void cAttackTrap::trapReady() {
    forEachIn(_rangeCollision, [this](cHero& unit) { _caughtHero = &unit; });
    if (_caughtHero) spring();
}

void cAttackTrap::spring() {
    _trapState = SPRINGING;
    play("active", [this] {
        if (_caughtHero && _caughtHero->isAvailable()) attackHero(*_caughtHero);
        trapEnd();
    });
}

void cAttackTrap::trapEnd() {
    _trapState = ENDED;
    showExplosion();
    attackAOE();
    play("disappear", [this] {
        count(-1);
        destroy();
    });
}

// At once, if nothing is seen of it.
void cAttackTrap::play(const char* animation, std::function<void()> then) {
    if (_render)
        _render->playActionNoLoop(animation, std::move(then));
    else
        then();
}

// --- Whom it hurts

void cAttackTrap::attackAOE() {
    if (!rangeAOE.getIsEnable()) return;
    forEachIn(rangeAOE, [this](cHero& unit) {
        if (&unit != _caughtHero) attackHero(unit);
    });
}

void cAttackTrap::attackHero(cHero& unit) {
    cAttackInfo info = attackInfo;
    const cHero* thrower = info.attacker;
    auto* stun = thrower ? thrower->getSkill("skill_trap_throwing") : nullptr;
    auto* blast = thrower ? thrower->getSkill("skill_blast_mine") : nullptr;
    if (stun) unit.getStunSkill(stun->getValue("stun_time"), false);
    float percent = 0;
    for (auto* skill : {stun, blast})
        if (skill) percent += skill->getValue("damage_percent");
    info.damage += int(percent * float(info.damage) / 100);
    unit.getHit(info, false);
}
