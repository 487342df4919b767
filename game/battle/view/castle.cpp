#include "game/battle/view/castle.h"

// TODO: these are still empty.
cCastle::cCastle() {}
void cCastle::addAnimCastle(int) {}
void cCastle::setPlayerName(const std::string&) {}
cBarBloodCastle* cCastle::getBarBloodCastle() const {
    return {};
}
void cCastle::onUpdate(float) {}
void cCastle::setMaxHealth(int, int) {}
void cCastle::getHitPureDamage(const cAttackInfo&, bool, bool) {}
bool cCastle::isCollideRect(Vec2) const {
    return {};
}
void cCastle::updateBloodBar() {}
void cCastle::playDie() {}
