#include <algorithm>
#include <cmath>

#include "game/battle/field/list_marker_point.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"
#include "game/core/random.h"
#include "game/rules/army/army_data.h"
#include "game/ui/figures/character_obj.h"

static const Rect& field() {
    return battle()._rectGame;
}

static Vec2 intoField(Vec2 point, float left, float right) {
    return {std::max(std::min(point.x, field().width - right), left),
            std::clamp(point.y, 0.f, field().height)};
}

// --- Steps

void cHero::setPosHeroWithTeam(Vec2 position) {
    if (getTeam() == 1 && !isOrc()) position.x = field().maxX() - position.x;
    setPosHero(position);
}

void cHero::updateMovement(Vec2 destination, float speed) {
    constexpr float kTurnAbove = 10;  // shorter ways are walked without turning round
    if (isSubState(SUB_ON_SLOT)) return;
    Vec2 way = destination - position();
    float length = way.length();
    float step = (speed == 0 ? getSpeed() : speed) * battle().getGameSpeed();
    if (_anim) _anim->moveWheel();
    setPosHero(step < length ? position() + way.normalized() * step : destination);
    if (length > kTurnAbove) checkDirect(way);
}

// --- Places to go to. Those that the battle's course hangs on are drawn from Random, the others from Dice.

static constexpr int kRowMargin = 40;  // to the upper and the lower edge

static int randomRow() {
    return Random::between(kRowMargin, kRowMargin + int(field().height - 2 * kRowMargin));
}

Vec2 cHero::getRandomPosAtk() const {
    constexpr float kAhead = 40;
    int reach = int(getRangeToAttack());
    int left = int(getTeam() == 0 ? position().x : position().x - float(reach));
    float x = float(Random::between(left, left + reach));
    float y = float(randomRow());
    return {getTeam() == 0 ? std::max(x, kAhead) : std::min(x, position().x - kAhead), y};
}

Vec2 cHero::getRandomPosMove() const {
    int left = _classHero == TANKER ? 430 : _classHero == BUFF || _classHero == SPIRIT ? 180 : 278;
    float x = float(Random::between(left, left + 100));
    return {x, float(randomRow())};
}

static float randomAngle(float from, float to) {
    return from + Dice::unit() * (to - from);
}

Vec2 cHero::getRandomPosCover(const cHero* target) const {
    int reach = int(getRangeToAttack(target));
    float distance = float(Random::between(reach / 2, reach));
    Vec2 away = turned(position() - target->position(), randomAngle(-20, 20)).normalized() * distance;
    away.x = getTeam() == 1 ? std::abs(away.x) : -std::abs(away.x);
    return intoField(target->position() + away, 100, 100);
}

Vec2 cHero::getRanomPosAround(int radius) const {
    return intoField(position() + turned({float(radius), 0}, randomAngle(0, 360)), 0, 100);
}

// --- Its spot in the formation

Vec2 cHero::getPosIdle() const {
    constexpr float kLeft = 40;
    if (!_markerPoint.exists()) return getRandomPosMove();
    cRangeAOE area;
    area.setRange(_markerPoint.pos, _markerPoint.size);
    Vec2 spot = area.getRandomPos();
    return {std::max(spot.x, kLeft), std::clamp(spot.y, 0.f, field().height)};
}

static cMarkerPoint* findFreeMarker(const std::string& classType, bool random) {
    auto& markers = battle().getListMarkerPoint();
    if (classType == "fighter" || classType == "fi_cleric")
        return markers.getMarkAvail(cMarkerPoint::MELEE, random);
    if (classType == "ranger" || classType == "fi_ranger")
        return markers.getMarkAvail(cMarkerPoint::ARCHER, random);
    return classType == "cleric" ? markers.getMarkAvail(cMarkerPoint::BUFF, random) : nullptr;
}

void cHero::updateMarkerPoint(bool random) {
    if (_isDestroy) return;  // nobody would give it back
    cMarkerPoint* next = nullptr;
    if (!_fixMarkerPoint.exists() && _army) next = findFreeMarker(_army->getClassType(), random);
    freeMarkerPoint();
    if (next) next->isUsing = true;
    _markerPoint = next ? *next : _fixMarkerPoint;
}

void cHero::freeMarkerPoint() {
    cMarkerPoint held = std::exchange(_markerPoint, {});
    if (!held.isUsing) return;  // a fixed one was never taken from the list
    if (auto* marker = battle().getListMarkerPoint().getMarker(held.type, held.idx)) marker->isUsing = false;
}
