// What rolls over the ground towards the target: ice that pushes everybody away, and fire that falls from the
// sky first. Neither hurts by itself.
#pragma once

#include "game/battle/attacks/attack_skill.h"
#include "game/ui/node_action.h"

class cAttackRolling : public cAttackSkill {
public:
    void setMove(Vec2 way, int distance, float speed);  // speed: a second
    void setFallOffset(Vec2 offset);  // from the caster to where it begins, for one who looks to the right
    const cRangeAOE& getRangeAOE() const { return _rangeAOE; }
    void setRangeAOE(const cRangeAOE& area) { _rangeAOE = area; }

protected:
    void start(cHero* caster, const std::string& layout);
    void roll(float dt);
    template <class Call>
    void forEachTouched(Call call) {
        _rangeAOE.setPos(_strikeRender->owner()->position());
        forEachEnemy([&](cHero& enemy) {
            if (enemy.isCanTarget() && enemy.isInRangeAOE(_rangeAOE) && isNew(enemy)) call(enemy);
        });
    }
    float getWay() const { return _distance > 0 ? _moved / _distance : 1; }  // 0 to 1

    Weak<cNodeAction> _strikeRender;
    Weak<cHero> _caster;
    Vec2 _direction;

private:
    float _distance = 0, _speed = 0, _moved = 0;
    cRangeAOE _rangeAOE;
};

// The nearer they are, the farther they fly.
class cAttackDeafeningBlash : public cAttackRolling {
public:
    void setValue(cHero* caster);
    void setSlowEffect(int percent, float seconds);
    float pushForce = 0;

    void onUpdate(float dt) override;

private:
    int _slowPercent = 0;
    float _slowDuration = 0;
    bool _isOff = false;
};

class cAttackMeteor : public cAttackRolling {
public:
    void setValue(cHero* caster);
    void setDamageBurn(int damage, int healthPercent, float seconds);  // percent of each one's full health

    void onUpdate(float dt) override;

private:
    void explode();

    enum { FALLING, ROLLING, ENDING } _state = FALLING;
    Weak<cNodeAction> _shadowRender;
    int _burnDamage = 0, _burnHealthPercent = 0;
    float _burnDuration = 0;
};
