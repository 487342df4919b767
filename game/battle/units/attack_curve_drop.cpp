#include "game/battle/units/attack_curve_drop.h"

#include "game/battle/view/castle.h"
#include "game/battle/view/team.h"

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
    Vec2 way = posEnd - posStart;
    Vec2 third = way.normalized() * std::trunc(way.length() / 3);
    constexpr Vec2 kUp{0, 100};
    run(act::sequence({act::bezierTo(0.75f, posStart + third + kUp, posEnd - third + kUp, posEnd),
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
