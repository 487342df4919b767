#include "game/battle/units/attack_drop.h"

#include "game/battle/units/hero.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/team.h"
#include "game/ui/resources_ex.h"

static constexpr float kHeight = 700;

cAttackDrop::cAttackDrop(const cAttackInfo& hit, Vec2 target, const cRangeAOE& area, float delay)
    : _target(target), _area(area), _delay(delay), _team(hit.attacker->getTeam()) {
    attackInfo = hit;
    setPosition(target + Vec2{0, kHeight});
}

void cAttackDrop::onEnter() {
    if (_bomb) return;
    _bomb = cSingleton<cResourcesEx>::GetInstance()->createWithURL("armies/bomb.csb");
    _bomb->setScale(0.375f);
    _bomb->addToParent(this);
    _shadow = cSingleton<cResourcesEx>::GetInstance()->createWithURL("armies/shadow_tower.csb");
    _shadow->setPosition(_target);
    cGameView::_gameViewInstance->addToForegroundView(_shadow->owner());
}

void cAttackDrop::setSpeedUpAtk(float factor) {
    _bomb->setSpeedUp(factor);
}

void cAttackDrop::onUpdate(float dt) {
    constexpr float kSpeed = 510;  // a second
    if (isDestroy()) return;
    if (_delay > 0) {
        _delay -= dt;
        return;
    }
    setY(position().y - kSpeed * dt);
    if (position().y <= _target.y) explode();
}

void cAttackDrop::explode() {
    destroy();
    if (_shadow) _shadow->owner()->removeFromParent();
    cGameView& view = *cGameView::_gameViewInstance;
    view.addEffect(_target, "armies/explosion.csb", 0.375f);
    _area.setPos(_target);
    view.getTeam(1 - _team).forEachHero([this](cHero& enemy) {
        if (enemy.isCanTarget() && enemy.isInRangeAOE(_area)) enemy.getHit(attackInfo, false);
    });
}
