#include "game/battle/units/chain_hit.h"

#include "game/battle/units/attack_info.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/team.h"
#include "game/ui/storm_efx.h"

void cChainHit::setChainInfo(int damage, int jumps, int distance) {
    _damage = damage;
    _jumpsLeft = jumps;
    _jumpDistance = float(distance);
}

void cChainHit::setHeroLink(cHero* unit) {
    _heroLink = unit;
    _lastPoint = unit->getCenterPos();
    _reached.insert(unit->getGenerateIdx());
}

void cChainHit::update(float dt) {
    _wait -= dt;
    if (_wait > 0) return;
    if (_isFlying)
        land();
    else if (_jumpsLeft < 1 || !findNext())
        removeFromParent();
}

// The first in the list who is near enough, not the nearest.
bool cChainHit::findNext() {
    if (!_heroAttack) return false;
    for (cHero* unit : _heroAttack->enemies().getListHero()) {
        if (!unit->isCanTarget() || unit->isFlying() || _reached.contains(unit->getGenerateIdx())) continue;
        if (_lastPoint.distanceTo(unit->getCenterPos()) > _jumpDistance) continue;
        jumpTo(unit);
        return true;
    }
    return false;
}

// The bolt is only a picture: its pace is left to chance.
void cChainHit::jumpTo(cHero* unit) {
    constexpr float kFlight = 0.2f;
    auto* bolt = StormEfx::create("gfx_more/efx_thunder_1.png", 1, 8);
    bolt->initStorm(_lastPoint, unit->getCenterPos(), 0.5f, 30, 10, 40);
    bolt->setUnits(_heroLink, unit);
    bolt->_life = 0.6f;
    bolt->_widthScale = 0.5f;
    cGameView::_gameViewInstance->addToEffectView(bolt);

    --_jumpsLeft;
    _target = unit;
    setHeroLink(unit);
    _isFlying = true;
    _wait = kFlight;
}

void cChainHit::land() {
    constexpr float kRest = 0.05f;
    _isFlying = false;
    _wait = kRest;
    Ref<cHero> unit = _target.get();
    if (!unit || !unit->isCanTarget()) return;
    cAttackInfo hit(_damage, _heroAttack);
    hit.isMagic = hit.isNoProcs = true;
    bool isCritical = std::exchange(_isFirstHit, false) && _heroAttack && _heroAttack->isCritical();
    if (isCritical) hit.damage *= 2;
    unit->getHit(hit, isCritical);
    unit->playEffectLightingHit("effect_lighting_hit", "Effect/lightning_ex.csb");
}
