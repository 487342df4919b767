#include "game/battle/units/hero.h"

// TODO: these are still empty.
void cHero::setHealth(float) {}
void cHero::setMaxHealth(int, int) {}
void cHero::refeshMaxHealth() {}
void cHero::recoverHealth(float, bool, cHero*) {}
void cHero::getStunSkill(float, bool) {}
void cHero::getPoisonEffect(cHero*, int, float) {}
void cHero::getDeepCut(float, float) {}
void cHero::getReduceArmorEffect(int, float) {}
void cHero::setArmorReduce(int) {}
void cHero::updateBloodBar() {}
void cHero::removeShield() {}
bool cHero::isHaveShield() const {
    return {};
}
