#include "game/battle/units/hero.h"

// TODO: these are still empty.
void cHero::getHit(cAttack*) {}
void cHero::getHit(const cAttackInfo&, bool) {}
void cHero::getHitPureDamage(const cAttackInfo&, bool, bool) {}
void cHero::bounceCharacter(float, Vec2) {}
void cHero::addAnimGetHit(Vec2, const std::string&) {}
void cHero::playEffectLightingHit(const std::string&, const std::string&) {}
