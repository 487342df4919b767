// Something that rolls over the ground, and reaches everybody in its way once.
#pragma once

#include <functional>
#include <set>
#include <string>

#include "game/battle/units/attack_base.h"
#include "game/battle/units/range_aoe.h"

class cNodeAction;

class cAttackWave : public cAttackBase {
public:
    // Its layout loops "move" and ends with "end". `way` leads to where it stops.
    cAttackWave(cHero& caster, const std::string& layout, Vec2 start, Vec2 way, float speed);

    void setArea(std::string_view size) { _area.setSize(size); }
    void spare(const cHero& unit) { _reached.insert(unit.getGenerateIdx()); }
    void fallIn(Vec2 from);                        // through the air, before it begins to roll
    std::function<void(cHero&, float way)> reach;  // how much of its way it has behind it, 0 to 1

    void onEnter() override;
    void onUpdate(float dt) override;
    void setSpeedUpAtk(float factor) override;

private:
    void strike();
    void end();

    std::string _layout;
    Vec2 _start, _way, _fall;
    float _speed, _moved = 0, _fallLeft = 0;
    int _team;
    bool _hasEnded = false;
    cRangeAOE _area;
    std::set<int> _reached;  // by the units' numbers
    Weak<cNodeAction> _picture;
};
