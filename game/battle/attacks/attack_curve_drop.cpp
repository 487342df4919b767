#include "game/battle/attacks/attack_curve_drop.h"

#include "game/battle/field/castle.h"
#include "game/battle/field/team.h"

void cAttackCurveDrop::onEnter() {
    cAttack::onEnter();
    attackInfo.isCheckMiss = false;
}

void cAttackCurveDrop::loadRender(const std::string& layout) {
    addRender(layout, 0.5f);
}

void cAttackCurveDrop::loadProjectFly(const ulo::Json& attackType) {
    animExplosion = attackType.toString("anim_explosion");
    setPosition(posStart);
    constexpr float kUp = 100;
    Vec2 way = posEnd - posStart;
    float third = way.normalized().x * std::trunc(way.length() / 3);
    run(act::sequence({act::bezierTo(0.75f, posStart + Vec2{third, kUp}, posEnd + Vec2{-third, kUp}, posEnd),
                       act::call([this] { land(); })}));
}

void cAttackCurveDrop::onUpdate(float) {
    moveTrail();
}

void cAttackCurveDrop::land() {
    destroy();
    showExplosion();
    if (!rangeAOE.getIsEnable()) return;
    rangeAOE.setPos(position());
    enemies().forEachHero([this](cHero& unit) { hit(unit); });
    if (cCastle* castle = enemies().getCastle()) hit(*castle);
}

void cAttackCurveDrop::hit(cHero& unit) {
    if (unit.isAvailable() && reaches(unit) && unit.isInRangeAOE(rangeAOE))
        unit.getHit(attackInfo, isCritical);
}
