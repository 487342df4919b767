#include "game/battle/attacks/attack_drop.h"

#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/ui/node_action.h"

void cAttackDrop::setValue(cHero* caster, Vec2 target, int percent, const cRangeAOE& area, float delay) {
    constexpr float kHeight = 700;
    int damage = caster->getDamage();
    setCaster(caster, damage + percent * damage / 100);
    attackInfo.isCheckMiss = true;
    _rangeAOE = area;
    _dropDelay = delay;
    _dropTarget = target;
    _dropPos = target + Vec2{0, kHeight};
    _strikeRender = addPicture("armies/bomb_explosion_cannoneer.csb", _dropPos);
    _strikeRender->playActionLoop("move");
    battle().addToGameView(_strikeRender->owner(), kOverField - int(_dropPos.y));
}

void cAttackDrop::onUpdate(float dt) {
    constexpr float kStep = 8.5f, kNear = 15;
    if (_dropDelay > 0) {
        _dropDelay -= dt;
        return;
    }
    if (_isFinished) return;
    _dropPos.y -= kStep * shareOfTick(dt);
    _strikeRender->setPosition(_dropPos);
    if (_dropPos.distanceTo(_dropTarget) >= kNear) return;
    _isFinished = true;
    _strikeRender->playActionNoLoop("end", [this] { destroy(); });
}

void cAttackDrop::destroy() {
    if (isDestroy()) return;
    cAttackSkill::destroy();
    if (!isVisible()) return;  // the battle is over
    battle().addEffect(_dropPos, "armies/explosion.csb", kScale);
    forEachEnemy([this](cHero& enemy) {
        if (enemy.isCanTarget() && enemy.isInRangeAOE(_rangeAOE)) enemy.getHit(attackInfo, false);
    });
}
