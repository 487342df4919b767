#include "game/battle/units/hero.h"
#include "game/battle/view/hero_factory.h"

const cTeam& cHeroFactory::friendsOf(const cHero* hero) const {
    return _teams[size_t(hero->getTeam())];
}

const cTeam& cHeroFactory::enemiesOf(const cHero* hero) const {
    return _teams[size_t(1 - hero->getTeam())];
}

// TODO: these are still empty.
cHero* cHeroFactory::findHeroTarget(const cHero*, TYPE_SEARCH) const {
    return {};
}
cHero* cHeroFactory::findEnemyNearestNonCastle(const cHero*, const cHero*) const {
    return {};
}
cHero* cHeroFactory::findEnemyNearest(const cHero*) const {
    return {};
}
cHero* cHeroFactory::findEnemyNearestIgnore(const cHero*, const cHero*) const {
    return {};
}
cHero* cHeroFactory::findEnemyNearCastle(const cHero*) const {
    return {};
}
cHero* cHeroFactory::findTeamToBuff(const cHero*) const {
    return {};
}
cHero* cHeroFactory::getCollideToAttack(const cHero*) const {
    return {};
}
cHero* cHeroFactory::getCollideToAttack(const cHero*, Vec2) const {
    return {};
}
cHero* cHeroFactory::castleFor(const cHero*) const {
    return {};
}
