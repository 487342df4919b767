// Lightning that jumps from enemy to enemy, and hurts each of them alike. It goes when nobody is near enough,
// or after its last jump.
#pragma once

#include <set>

#include "game/battle/units/hero.h"

class cChainHit : public Node {
public:
    // --- Before it is added to the battle's game objects, which give it battle time
    void setChainInfo(int damage, int jumps, int distance);
    void setHeroAttack(cHero* attacker) { _heroAttack = attacker; }
    void setHeroLink(cHero* unit);  // begins there, and never comes back

    void update(float dt) override;

private:
    bool findNext();
    void jumpTo(cHero* unit);
    void land();

    Weak<cHero> _heroAttack, _heroLink, _target;
    Vec2 _lastPoint;
    std::set<int> _reached;  // by the units' numbers
    int _damage = 0, _jumpsLeft = 0;
    float _jumpDistance = 0, _wait = 0;
    bool _isFlying = false, _isFirstHit = true;
};
