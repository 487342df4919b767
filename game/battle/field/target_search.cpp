#include "game/battle/behaviours/behavior_attack.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"

const cTeam& cHeroFactory::friendsOf(const cHero* hero) const {
    return _teams[size_t(hero->getTeam())];
}

const cTeam& cHeroFactory::enemiesOf(const cHero* hero) const {
    return _teams[size_t(1 - hero->getTeam())];
}

cHero* cHeroFactory::castleFor(const cHero* hero) const {
    return hero->isSubState(cHero::SUB_CASTLE_SPIRIT) ? nullptr : enemiesOf(hero).getCastle();
}

// --- Who comes into question, and who is preferred. Distances count in whole units.

// The first that none of the others beats.
template <class Fits, class Beats>
static cHero* choose(const cTeam& team, Fits fits, Beats beats) {
    cHero* best = nullptr;
    for (cHero* hero : team.getListHero())
        if (fits(*hero) && (!best || beats(*hero, *best))) best = hero;
    return best;
}

static bool isTarget(const cHero& hero, const cHero& other) {
    return &other != &hero && other.isCanTarget() && (!other.isFlying() || hero.isReachingFlying());
}

static bool isSeen(const cHero& hero, const cHero& other) {
    return isTarget(hero, other) && hero.isInRange(&other);
}

// Tanks leave those alone who are surrounded, unless it is by themselves.
static bool isCrowded(const cHero& hero, const cHero& other, int most) {
    return hero.isClassTanker() && hero._linkPartner != &other && other.getNumLinked() > most;
}

static int distance(const cHero& hero, const cHero& other) {
    return int(hero.position().distanceTo(other.position()));
}

static bool isWounded(const cHero& hero) {
    return hero.getMaxHealth() > int(hero.getHealth());
}

static bool isFartherBack(const cHero& hero, const cHero& other) {
    return hero.getTeam() == 0 ? hero.position().x < other.position().x
                               : hero.position().x > other.position().x;
}

static bool hasFewerAssassins(const cHero& hero, const cHero& other) {
    int count = hero.getNumLinkedDash(), otherCount = other.getNumLinkedDash();
    return count != otherCount ? count < otherCount : isFartherBack(hero, other);
}

// --- Searches

cHero* cHeroFactory::findHeroTarget(const cHero* hero, TYPE_SEARCH kind) const {
    auto isNearer = [hero](auto& a, auto& b) { return distance(*hero, a) < distance(*hero, b); };
    auto isFarther = [hero](auto& a, auto& b) { return distance(*hero, a) > distance(*hero, b); };
    auto isFree = [hero](auto& other) { return isSeen(*hero, other) && !isCrowded(*hero, other, 3); };
    auto isBetter = [&](auto& a, auto& b) {
        return (!a.getNumLinked() && b.isLinkConnected()) || isNearer(a, b);
    };
    auto orCastle = [&](cHero* found) { return found ? found : castleFor(hero); };
    const cTeam& enemies = enemiesOf(hero);

    switch (kind) {
        case SEARCH_WEAKEST_FRIEND:
            return choose(
                friendsOf(hero), [&](auto& other) { return isSeen(*hero, other) && isWounded(other); },
                [](auto& a, auto& b) { return int(a.getHealth()) < int(b.getHealth()); });
        case SEARCH_CASTLE:
            return castleFor(hero);
        case SEARCH_NEAREST:
            return choose(enemies, isFree, isBetter);
        case SEARCH_NEAREST_BUT_TANKS: {
            auto isSoft = [hero](auto& other) { return isTarget(*hero, other) && !other.isClassTanker(); };
            if (cHero* soft = choose(enemies, isSoft, isNearer)) return soft;
            break;
        }
        case SEARCH_FARTHEST:
            return orCastle(choose(enemies, isFree, isFarther));
        case SEARCH_LEAST_ASSASSINS:
            return orCastle(choose(enemies, isFree, hasFewerAssassins));
        case SEARCH_NEAREST_OR_CASTLE:
            break;
    }
    return orCastle(choose(enemies, isFree, isBetter));
}

// Enemies spread over those who stand well inside the field.
cHero* cHeroFactory::findEnemyNearestNonCastle(const cHero* hero, const cHero* ignored) const {
    constexpr float kEdge = 100;
    float inside = hero->isOrc() ? std::trunc(battle()._rectGame.maxX() - kEdge) : 0;
    return choose(
        enemiesOf(hero), [&](auto& other) { return &other != ignored && isSeen(*hero, other); },
        [&](auto& a, auto& b) {
            return distance(*hero, a) < distance(*hero, b) ||
                   (hero->isOrc() && a.position().x < inside && a.getNumLinked() < b.getNumLinked());
        });
}

cHero* cHeroFactory::findEnemyNearest(const cHero* hero) const {
    cHero* found = findEnemyNearestNonCastle(hero);
    return found ? found : enemiesOf(hero).getCastle();
}

cHero* cHeroFactory::findEnemyNearestIgnore(const cHero* hero, const cHero* ignored) const {
    return findEnemyNearestNonCastle(hero, ignored);
}

cHero* cHeroFactory::findEnemyNearCastle(const cHero* hero) const {
    auto isFree = [hero](auto& other) { return isTarget(*hero, other) && !isCrowded(*hero, other, 1); };
    cHero* found = choose(enemiesOf(hero), isFree, isFartherBack);
    return found ? found : enemiesOf(hero).getCastle();
}

cHero* cHeroFactory::findTeamToBuff(const cHero* hero) const {
    return choose(
        friendsOf(hero),
        [hero](auto& other) {
            return &other != hero && other.isAvailable() && isWounded(other) &&
                   !other.isSkillDisable("healing");
        },
        [hero](auto& a, auto& b) { return distance(*hero, a) < distance(*hero, b); });
}

// --- Friends that stand in the way and strike

static bool isStriking(const cHero& hero) {
    return hero.isAvailable() && dynamic_cast<cBehaviorAttack*>(hero.getCurState());
}

static bool never(const cHero&, const cHero&) {
    return false;
}

cHero* cHeroFactory::getCollideToAttack(const cHero* hero) const {
    auto isInTheWay = [hero](auto& other) {
        return &other != hero && isStriking(other) && hero->isCollideWith(&other);
    };
    return choose(friendsOf(hero), isInTheWay, never);
}

cHero* cHeroFactory::getCollideToAttack(const cHero* hero, Vec2 point) const {
    auto isThere = [&](auto& other) {
        return &other != hero && isStriking(other) && other.isInCircle(point);
    };
    return choose(friendsOf(hero), isThere, never);
}
