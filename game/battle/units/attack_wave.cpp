#include "game/battle/units/attack_wave.h"

#include <algorithm>

#include "game/battle/view/game_view.h"
#include "game/battle/view/team.h"
#include "game/ui/resources_ex.h"

static constexpr float kFallTime = 0.5f;

cAttackWave::cAttackWave(cHero& caster, const std::string& layout, Vec2 start, Vec2 way, float speed)
    : _layout(layout), _start(start), _way(way), _speed(speed), _team(caster.getTeam()) {
    attackInfo = {0, &caster};
    attackInfo.isCheckMiss = false;
    spare(caster);
    setPosition(start);
}

void cAttackWave::fallIn(Vec2 from) {
    _fall = from;
    _fallLeft = kFallTime;
    setPosition(_start + from);
}

void cAttackWave::onEnter() {
    if (_picture) return;
    _picture = cSingleton<cResourcesEx>::GetInstance()->createWithURL(_layout);
    _picture->setScale(0.5f);
    if (_way.x < 0) _picture->setScaleX(-0.5f);
    _picture->playActionLoop("move");
    _picture->addToParent(this);
}

void cAttackWave::setSpeedUpAtk(float factor) {
    _picture->setSpeedUp(factor);
}

void cAttackWave::onUpdate(float dt) {
    if (_hasEnded) return;
    if (_fallLeft > 0) {
        _fallLeft = std::max(_fallLeft - dt, 0.f);
        return setPosition(_start + _fall * (_fallLeft / kFallTime));
    }
    float length = _way.length();
    _moved = std::min(_moved + _speed * dt, length);
    setPosition(_start + _way * (_moved / length));
    strike();
    if (_moved >= length) end();
}

void cAttackWave::strike() {
    _area.setPos(position());
    float way = _moved / _way.length();
    cGameView::_gameViewInstance->getTeam(1 - _team).forEachHero([&](cHero& enemy) {
        if (!enemy.isCanTarget() || !enemy.isInRangeAOE(_area)) return;
        if (_reached.insert(enemy.getGenerateIdx()).second) reach(enemy, way);
    });
}

void cAttackWave::end() {
    _hasEnded = true;
    _picture->playActionNoLoop("end", [this] { destroy(); });
}
