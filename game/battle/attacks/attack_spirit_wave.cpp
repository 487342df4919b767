#include "game/battle/attacks/attack_spirit_wave.h"

#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/ui/node_action.h"

void cAttackSpiritWave::setValue(cHero* caster, int distance, int percent, const cRangeAOE& area,
                                 float pushForce) {
    auto& view = battle();
    int damage = caster->getDamage();
    setCaster(caster, damage + percent * damage / 100);
    attackInfo.isCriticalNumber = true;
    attackInfo.bounceForce = pushForce;

    Node* marker = caster->getMarker("skill_marker");
    bool isRight = caster->isTurnRight();
    _wavePos = marker ? view.convertToGameSpace(marker->worldPosition()) : caster->position();
    _waveEnd = _wavePos + Vec2{float(isRight ? distance : -distance), 0};
    _rangeAOE = area;
    _rangeAOE.type =
        isRight ? cRangeAOE::LEFT_OF : cRangeAOE::RIGHT_OF;  // it reaches who is behind its front

    _strikeRender = addPicture("armies/cat_knight_spirit_wave.csb", _wavePos);
    _frontRender = addPicture("armies/cat_knight_spirit_wave_fg.csb", _wavePos);
    view.addToGameView(_strikeRender->owner(), kOverField - int(_wavePos.y));
    view.addToForegroundView(_frontRender->owner());
    for (auto& picture : {_strikeRender, _frontRender}) {
        if (!isRight) picture->setScaleX(-kScale);
        picture->playActionLoop("move");
    }
    place();
}

void cAttackSpiritWave::place() {
    _rangeAOE.setPos(_wavePos);
    _strikeRender->setPosition(_wavePos);
    _frontRender->setPosition(_wavePos);
}

void cAttackSpiritWave::onUpdate(float dt) {
    constexpr float kStep = 7.5f, kNear = 5;
    if (_isFinished) return;
    _wavePos += (_waveEnd - _wavePos).normalized() * kStep * shareOfTick(dt);
    place();
    if (_wavePos.distanceTo(_waveEnd) < kNear) {
        _isFinished = true;
        _frontRender->playActionNoLoop("end");
        _strikeRender->playActionNoLoop("end", [this] { destroy(); });
        return;
    }
    forEachEnemy([this](cHero& enemy) {
        if (enemy.isCanTarget() && enemy.isInRangeAOE(_rangeAOE) && isNew(enemy))
            enemy.getHit(attackInfo, false);
    });
}
