#include "game/battle/units/hero.h"

// TODO: these are still empty.
void cHero::setPosHeroWithTeam(Vec2) {}
void cHero::updateMovement(Vec2, float) {}
void cHero::checkDirect(Vec2) {}
void cHero::turnRight() {}
void cHero::turnLeft() {}
bool cHero::isTurnRight() const {
    return {};
}
Vec2 cHero::getRandomPosAtk() const {
    return {};
}
Vec2 cHero::getRandomPosMove() const {
    return {};
}
Vec2 cHero::getRandomPosCover(const cHero*) const {
    return {};
}
Vec2 cHero::getRanomPosAround(int) const {
    return {};
}
Vec2 cHero::getPosIdle() const {
    return {};
}
void cHero::updateMarkerPoint(bool) {}
void cHero::freeMarkerPoint() {}
