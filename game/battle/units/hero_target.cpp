#include "game/battle/units/hero.h"

// TODO: these are still empty.
cHero* cHero::getHeroToAttack() {
    return {};
}
void cHero::findHeroTarget() {}
bool cHero::isCanAttack(const cHero*) const {
    return {};
}
void cHero::checkMeleeAtk(const cHero*) {}
bool cHero::isInRangeBlind(const cHero*) const {
    return {};
}
bool cHero::isInRange(const cHero*) const {
    return {};
}
Vec2 cHero::getPosAIM(const cHero*) const {
    return {};
}
int cHero::getLinkConnectAvail(const cHero*) const {
    return {};
}
void cHero::setLinkConnect(int, cHero*) {}
bool cHero::isLinkConnected() const {
    return {};
}
