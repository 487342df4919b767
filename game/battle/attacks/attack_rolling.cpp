#include "game/battle/attacks/attack_rolling.h"

#include <algorithm>

#include "game/battle/field/layers.h"
#include "game/battle/field/path_node.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/skills/damage_statuses.h"

// --- Both

void cAttackRolling::start(cHero* caster, const std::string& layout) {
    _caster = caster;
    setCaster(caster, caster->getDamage());
    _strikeRender = addPicture(layout, caster->position());
}

void cAttackRolling::setMove(Vec2 way, int distance, float speed) {
    _direction = way.normalized();
    _distance = float(distance);
    _speed = speed;
}

void cAttackRolling::setFallOffset(Vec2 offset) {
    _strikeRender->setPosition(_caster->position() +
                               Vec2{_caster->isTurnRight() ? offset.x : -offset.x, offset.y});
}

void cAttackRolling::roll(float dt) {
    float step = _speed * dt;
    _moved += step;
    Node* picture = _strikeRender->owner();
    picture->setPosition(picture->position() + _direction * step);
    picture->setZ(amongUnits(picture->position().y));
}

// --- Ice

void cAttackDeafeningBlash::setValue(cHero* caster) {
    start(caster, "armies/army_cat_elementalist_ice_skill.csb");
    _strikeRender->playActionLoop("idle");
    battle().addToEffectView(_strikeRender->owner());
}

void cAttackDeafeningBlash::setSlowEffect(int percent, float seconds) {
    _slowPercent = percent;
    _slowDuration = seconds;
}

void cAttackDeafeningBlash::onUpdate(float dt) {
    if (isDestroy()) return;
    int percent = int(getWay() * 100);
    forEachTouched([&](cHero& enemy) {
        enemy.bounceCharacter(pushForce * float(std::max(100 - percent, 50)) / 100, _direction);
        cGetSlowMove::createGetSlowMove(&enemy, _slowPercent, _slowDuration);
    });
    if (percent > 80 && !std::exchange(_isOff, true)) _strikeRender->playActionNoLoop("off");
    _strikeRender->setRotation(turnTowards(_direction));
    roll(dt);
    if (getWay() >= 1) destroy();
}

// --- Fire

void cAttackMeteor::setValue(cHero* caster) {
    start(caster, "armies/army_cat_elementalist_fire_meteor.csb");
    if (!caster->isTurnRight()) _strikeRender->setScaleX(-kScale);
    battle().addToGameView(_strikeRender->owner(), kOverField);
    _strikeRender->playActionNoLoop("drop", [this] { explode(); });
    _shadowRender = addPicture("armies/army_cat_elementalist_fire_meteor_shadow.csb", caster->position());
    _shadowRender->playActionNoLoop("drop");
    battle().addToForegroundView(_shadowRender->owner());
}

void cAttackMeteor::setDamageBurn(int damage, int healthPercent, float seconds) {
    _burnDamage = damage;
    _burnHealthPercent = healthPercent;
    _burnDuration = seconds;
}

void cAttackMeteor::explode() {
    battle().addEffect(_strikeRender->owner()->position(), "armies/fire_ball_explosion.csb", kScale);
    _state = ROLLING;
    _strikeRender->playActionContinue("first_move", "move");
    _shadowRender->playActionLoop("move");
}

// It still burns while it goes out.
void cAttackMeteor::onUpdate(float dt) {
    if (isDestroy()) return;
    _shadowRender->setPosition(_strikeRender->owner()->position());
    if (_state == FALLING) return;
    forEachTouched([this](cHero& enemy) {
        int damage = _burnDamage + enemy.getMaxHealth() * _burnHealthPercent / 100;
        cGetBurn::createGetBurn(&enemy, _caster, damage, _burnDuration);
    });
    roll(dt);
    if (_state == ENDING || getWay() < 1) return;
    _state = ENDING;
    _shadowRender->playActionNoLoop("off");
    _strikeRender->playActionNoLoop("off", [this] { destroy(); });
}
