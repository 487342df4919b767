#include "game/battle/field/castle.h"

#include <cmath>

#include "game/battle/attacks/attack_info.h"
#include "game/battle/field/bar_blood_castle.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"
#include "game/core/utils.h"
#include "game/ui/resources_ex.h"

static constexpr float kWidth = 15, kHeight = 290;

cCastle::cCastle() {
    setRadiusCollide(kWidth, kHeight, 0);
    setSubState(SUB_HEART, true);
    setClassHero(TANKER);
    _numLinked = 2;  // it always counts as crowded
}

// --- Its picture and bar

void cCastle::addAnimCastle(int kind) {
    const bool isOpponent = kind == 1;
    auto& view = battle();
    _animCastle = layouts().createWithURL(isOpponent ? "game_play/castle/castle_red.csb"
                                                     : "game_play/castle/castle.csb");
    view.addToGameView(_animCastle->owner(), 1);
    _animCastle->stop(0);

    Node* bar = layouts().createNodeWithURL("nodes/blood_bar_castle.csb");
    view.getNodeUI()->addChild(bar);
    _barBloodCastle = make<cBarBloodCastle>();
    bar->addComponent(_barBloodCastle);

    constexpr float kScale = 0.7f, kFoot = 193;
    float edge = view._rectGame.maxX(), foot = cUtils::getSizeMore().height / 2 + kFoot;
    _animCastle->setScale(kScale);
    if (isOpponent) {
        _animCastle->setScaleX(-kScale);
        _animCastle->setPosition({edge + 45, foot});
        setPosHero({std::trunc(edge), 0});
        _barBloodCastle->setFlip();
        cUtils::setPositionPercent(bar, {78.36f, 94});
    } else {
        _animCastle->setPosition({-40, foot});
        cUtils::setPositionPercent(bar, {3.65f, 94});
    }
}

void cCastle::setPlayerName(const std::string& name) {
    if (_barBloodCastle) _barBloodCastle->setPlayerName(name);
}

cBarBloodCastle* cCastle::getBarBloodCastle() const {
    return _barBloodCastle;
}

void cCastle::onUpdate(float /*dt*/) {
    if (_barBloodCastle) _barBloodCastle->onUpdate();
}

void cCastle::updateBloodBar() {
    if (_barBloodCastle) _barBloodCastle->setPercent(int(getHealth()), getMaxHealth());
    if (_animCastle && _isAvailable && !_animCastle->isPlaying()) rest();
}

// From half its health on it has cracks and frowns.
bool cCastle::isTried() const {
    return getHealth() * 2 < float(getMaxHealth());
}

void cCastle::rest() {
    _animCastle->stop(isTried() ? _animCastle->getEndFrame("damaged") : 0);
}

// --- Hits

void cCastle::getHitPureDamage(const cAttackInfo& info, bool, bool) {
    auto& view = battle();
    if (view.isEndGame()) return;
    cHero::getHitPureDamage(info, false, false);
    if (_hitsTaken == 2) view.checkDoneTask(TASK_CASTLE_HIT);
    if (!_animCastle || getHealth() <= 0) return;
    _animCastle->playActionNoLoop(isTried() ? "damaged" : "get_hit", [castle = Weak<cCastle>(this)] {
        if (castle) castle->rest();
    });
}

bool cCastle::isCollideRect(Vec2 point) const {
    return std::trunc(getDistance(point)) < getRadius();
}

void cCastle::playDie() {
    if (!std::exchange(_isAvailable, false)) return;
    if (_animCastle) _animCastle->playActionNoLoop("break");
}
