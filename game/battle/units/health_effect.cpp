#include "game/battle/units/health_effect.h"

#include "game/battle/units/hero.h"

// TODO: these are still empty.
cHealthEffect::cHealthEffect(cHero* hero) : _hero(hero) {
    setName(COMPONENT_NAME);
}
void cHealthEffect::playTextDamage(int, Color, int) {}
void cHealthEffect::playTextDamageCrit(int, Color) {}
void cHealthEffect::playTextDamagePoison(int, Color) {}
void cHealthEffect::playTextHP(int) {}
void cHealthEffect::play(int, int, Color) {}
void cHealthEffect::release(int) {}
