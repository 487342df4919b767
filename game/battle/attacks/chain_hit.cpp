#include "game/battle/attacks/chain_hit.h"

#include "game/battle/attacks/attack_info.h"
#include "game/battle/attacks/storm_efx.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/ui/resources_ex.h"

void cChainHit::setChainInfo(int damage, int jumps, int distance) {
    _damage = damage;
    _jumpsLeft = jumps;
    _jumpDistance = float(distance);
}

void cChainHit::setHeroLink(cHero* unit) {
    _heroLink = unit;
    _lastPoint = unit->getCenterPos();
    _heroesHit.insert(unit->getGenerateIdx());
}

void cChainHit::update(float dt) {
    _wait -= dt;
    if (_wait > 0) return;
    if (_isFlying)
        land();
    else if (_jumpsLeft < 1 || !checkHit())
        removeFromParent();
}

// The first in the list who is near enough, not the nearest.
bool cChainHit::checkHit() {
    if (!_heroAttack) return false;
    for (cHero* unit : _heroAttack->enemies().getListHero()) {
        bool isNext =
            unit->isCanTarget() && !unit->isFlying() && !_heroesHit.contains(unit->getGenerateIdx());
        if (isNext && attackHero(unit, false)) return true;
    }
    return false;
}

// The bolt is only a picture, whose pace is left to chance: the hit doesn't wait for it.
bool cChainHit::attackHero(cHero* unit, bool force) {
    constexpr float kFlight = 0.2f;
    if (!force && _lastPoint.distanceTo(unit->getCenterPos()) > _jumpDistance) return false;
    auto* bolt = StormEfx::create(_lightingImg, 1, 8);
    bolt->initStorm(_lastPoint, unit->getCenterPos(), 0.5f, 30, 10, 40);
    bolt->setUnits(_heroLink, unit);
    bolt->_life = 0.6f;
    bolt->_widthScale = 0.5f;
    battle().addToEffectView(bolt);

    --_jumpsLeft;
    _target = unit;
    setHeroLink(unit);
    _isFlying = true;
    _wait = kFlight;
    return true;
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
    if (_stunTime > 0) stun(*unit);
    unit->playEffectLightingHit(_nameEffectHit, _urlEffectHit);
}

void cChainHit::stun(cHero& unit) const {
    unit.getStunSkill(_stunTime, false);
    auto* root = layouts().createWithURL("armies/army_cat_elementalist_lightning_root.csb");
    root->setScale(0.375f);
    root->setSpeedUp(battle().getGameSpeed());
    root->setAutoRemoved(0);
    root->addToParent(&unit);
}
