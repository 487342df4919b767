#include "game/battle/units/hero.h"

// TODO: these are still empty.
void cHero::playDie() {}
void cHero::setDie() {}
void cHero::destroy() {}
cHero* cHero::setReborn() {
    return {};
}
void cHero::descreaseArmy() {}
void cHero::killSelf() {}
void cHero::reset() {}
