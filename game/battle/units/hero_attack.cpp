#include "game/battle/units/hero.h"

// TODO: these are still empty.
cAttack* cHero::createAttack(cHero*, int) {
    return {};
}
cAttack* cHero::createHealAttack(cHero*) {
    return {};
}
Vec2 cHero::getPosWeapon() const {
    return {};
}
