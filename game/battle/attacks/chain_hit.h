// Lightning that jumps from enemy to enemy, and hurts each of them alike. It goes when nobody is near enough,
// or after its last jump.
#pragma once

#include <set>
#include <string>

#include "game/battle/units/hero.h"

class cChainHit : public Node {
public:
    // --- Before it is added to the battle's game objects, which give it battle time
    void setChainInfo(int damage, int jumps, int distance);
    void setHeroAttack(cHero* attacker) { _heroAttack = attacker; }
    void setHeroLink(cHero* unit);                          // begins there, and never comes back
    void setStartPoint(Vec2 point) { _lastPoint = point; }  // begins there instead
    void setLightingImg(const std::string& picture) { _lightingImg = picture; }
    void setNameEffectHit(const std::string& name) { _nameEffectHit = name; }
    void setUrlEffectHit(const std::string& layout) { _urlEffectHit = layout; }
    void setStunTime(float seconds) { _stunTime = seconds; }

    bool attackHero(cHero* unit, bool force);  // one jump; false when the unit is too far away for it

    void update(float dt) override;

private:
    bool checkHit();
    void land();
    void stun(cHero& unit) const;

    Weak<cHero> _heroAttack, _heroLink, _target;
    Vec2 _lastPoint;
    std::set<int> _heroesHit;  // by their numbers
    int _damage = 0, _jumpsLeft = 0;
    float _jumpDistance = 0, _stunTime = 0, _wait = 0;
    bool _isFlying = false, _isFirstHit = true;
    std::string _lightingImg = "gfx_more/efx_thunder_1.png";
    std::string _nameEffectHit = "effect_lighting_hit", _urlEffectHit = "Effect/lightning_ex.csb";
};
