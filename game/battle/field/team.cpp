#include "game/battle/field/team.h"

#include <algorithm>
#include <utility>

#include "game/battle/behaviours/state_names.h"
#include "game/battle/field/castle.h"
#include "game/battle/units/bar_blood.h"
#include "game/battle/units/effect_buff.h"

cTeam::cTeam(int side) : _side(side) {}
cTeam::~cTeam() = default;

// --- Who is there

void cTeam::addHero(cHero* hero, bool reset) {
    _listHero.push_back(hero);
    if (reset)
        hero->reset();
    else if (_layerGame)
        _layerGame->addChild(hero);
    ++_numAlive;
}

void cTeam::addObject(cHero* object) {
    _listObject.push_back(object);
    if (_layerGame) _layerGame->addChild(object);
}

void cTeam::addCastle(cCastle* castle) {
    _castle = castle;
    if (_layerGame) _layerGame->addChild(castle);
}

cCastle* cTeam::getCastle() const {
    return _castle;
}

cHero* cTeam::getHeroAtIdx(int index) const {
    return index >= 0 && index < int(_listHero.size()) ? _listHero[size_t(index)].get() : nullptr;
}

cHero* cTeam::getHeroFront() const {
    return _heroFront;
}

cHero* cTeam::getHeroWeakest() const {
    return _heroWeakest;
}

cHero* cTeam::findTouched(Vec2 point, const std::function<bool(const cHero&)>& fits) const {
    cHero* found = nullptr;
    for (const Ref<cHero>& hero : _listHero)
        if (hero->isCollideCircle(point, kFingerReach) && (!found || isMeantBefore(*hero, *found, point)) &&
            fits(*hero))
            found = hero;
    return found;
}

bool cTeam::isMeantBefore(const cHero& unit, const cHero& other, Vec2 point) {
    auto place = [point](const cHero& hero) { return std::pair{hero.getGap(point), hero.position().y}; };
    return place(unit) < place(other);
}

Node* cTeam::getLayerGame() const {
    return _layerGame;
}

void cTeam::setLayerGame(Node* layer) {
    _layerGame = layer;
}

int cTeam::getAtkCount(const std::string& key) const {
    auto found = _mapAtkCount.find(key);
    return found == _mapAtkCount.end() ? 0 : found->second;
}

// --- Each tick

void cTeam::onUpdateTarget() {
    cHero *front = nullptr, *weakest = nullptr;
    auto isAhead = [this](const cHero* a, const cHero* b) {
        return _side == 0 ? a->position().x > b->position().x : a->position().x < b->position().x;
    };
    for (cHero* hero : _listHero) {
        if (hero->isDestroy() || hero->isHeartObj()) continue;
        if (hero->isCanTarget() && (!front || isAhead(hero, front))) front = hero;
        if (!weakest || hero->getHealthPercent() < weakest->getHealthPercent()) weakest = hero;
    }
    _heroFront = front;
    _heroWeakest = weakest;
}

void cTeam::onUpdate(float dt) {
    _numAlive = 0;
    for (size_t i = 0, count = _listHero.size(); i < count; ++i) {  // who comes meanwhile waits for the next
        Ref<cHero> hero = _listHero[i];
        hero->onUpdate(dt);
        if (hero->isDestroy()) continue;
        ++_numAlive;
        if (!hero->isHeartObj()) showDanger(*hero);
    }
    removeDead();
    forgetFallen(dt);
    updateObjects(dt);
}

// Of several zones the last one decides.
void cTeam::showDanger(cHero& hero) const {
    cBarBlood* bar = hero.getBarBlood();
    if (!bar) return;
    for (const cRangeDangerous& zone : _listRangeDangerous) {
        const cHero* owner = zone.owner;
        bool isInDanger = owner && owner->isAvailable() && hero.getHealthPercent() <= zone.percent &&
                          hero.position().distanceTo(owner->position()) < float(zone.radius);
        if (isInDanger != bar->isBarBloodRed()) bar->setVisibleBarBloodRed(isInDanger);
    }
}

void cTeam::removeDead() {
    constexpr float kRemembered = 10;  // longer than any attack flies
    auto isGone = [](const Ref<cHero>& hero) { return hero->isDestroy(); };
    for (auto& hero : _listHero) {
        if (!isGone(hero)) continue;
        _listHeroDie.push_back({hero, kRemembered});
        hero->removeFromParent();
    }
    std::erase_if(_listHero, isGone);
    std::erase_if(_listRangeDangerous, [](auto& zone) { return !zone.owner || zone.owner->isDestroy(); });
}

void cTeam::forgetFallen(float dt) {
    for (Fallen& fallen : _listHeroDie) fallen.left -= dt;
    while (!_listHeroDie.empty() && _listHeroDie.front().left <= 0) _listHeroDie.pop_front();
}

void cTeam::updateObjects(float dt) {
    for (size_t i = 0, count = _listObject.size(); i < count; ++i) Ref<cHero>(_listObject[i])->onUpdate(dt);
    std::erase_if(_listObject, [](const Ref<cHero>& object) {
        if (object->isDestroy()) object->removeFromParent();
        return object->isDestroy();
    });
}

void cTeam::onUpdateCastle(float dt) {
    if (_castle) _castle->onUpdate(dt);
}

// --- To all of them

void cTeam::setPause(bool pause) {
    for (auto& hero : _listHero) hero->setPause(pause);
    for (auto& object : _listObject) object->setPause(pause);
}

void cTeam::setSpeedUp(float factor) {
    for (auto& hero : _listHero) hero->setSpeedUp(factor);
}

void cTeam::setEffectType(int type, bool on, int value) {
    for (auto& hero : _listHero)
        if (!hero->isDestroy() && hero->getEffectBuff()) hero->getEffectBuff()->setState(type, on, value);
}

// In ice, in pieces, below the ground, or as a bat.
static bool isAtRest(const cHero& hero) {
    std::string_view state = hero.getCurStateName();
    bool isBat = hero.isSubState(cHero::SUB_VANISHED) && state != STATE_VAMPIRE_TRANFORM;
    return isBat || state == STATE_DIG || state == STATE_REVIVE || hero.isSubState(cHero::SUB_FROZEN);
}

void cTeam::playIdle() {
    for (auto& hero : _listHero)
        if (hero->isAvailable() && !isAtRest(*hero)) hero->playIdle();
}

void cTeam::playCelebrity() {
    for (auto& hero : _listHero) {
        if (!hero->isAvailable()) continue;
        hero->checkForceVisibleAssasin();
        hero->playCelebrity();
    }
}

void cTeam::killAll() {
    forEachHero([](cHero& hero) {
        if (!hero.isDestroy()) hero.playDie();
    });
    if (_castle) _castle->playDie();
}

void cTeam::killAllCastleStand() {
    forEachHero([](cHero& hero) {
        if (!hero.isDestroy() && hero.isSubState(cHero::SUB_ON_SLOT)) hero.playDie();
    });
}

void cTeam::setDebugRange(bool on) {
    for (auto& hero : _listHero) on ? hero->addDebugRange() : hero->removeDebugRange();
}
