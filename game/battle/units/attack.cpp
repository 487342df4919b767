#include "game/battle/units/attack.h"

// TODO: these are still empty.
cAttack* cAttack::createAttack(const ulo::Json&) {
    return {};
}
void cAttack::playAnim(const std::string&) {}
void cAttack::attack() {}
void cAttack::splash() {}
void cAttack::splash(cHero&) {}
void cAttackMelee::loadProjectFly(const ulo::Json&) {}
void cAttackMelee::onUpdate(float) {}
