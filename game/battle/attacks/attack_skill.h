// What a skill sends over the battlefield. The attack itself is invisible: its pictures stand in the field's
// layers, on the ground, among the units or above them. It reaches each unit of the other side once.
#pragma once

#include <set>
#include <string>
#include <vector>

#include "game/battle/attacks/attack_base.h"
#include "game/battle/field/team.h"
#include "game/ui/range_aoe.h"

class cNodeAction;

class cAttackSkill : public cAttackBase {
public:
    void setHeroesHit(const std::set<int>& units) { _heroesHit = units; }  // by their numbers; it spares them

    void setSpeedUpAtk(float factor) override;
    void setVisible(bool visible) override;
    void destroy() override;

protected:
    void setCaster(cHero* caster, int damage);  // its hits never miss
    cNodeAction* addPicture(const std::string& layout,
                            Vec2 at);  // at the usual scale, for you to add to a layer
    template <class Call>
    void forEachEnemy(Call call) const {
        enemies().forEachHero(call);
    }
    bool isNew(const cHero& unit) { return _heroesHit.insert(unit.getGenerateIdx()).second; }

    static constexpr float kScale = 0.375f;

private:
    cTeam& enemies() const;

    std::vector<Weak<cNodeAction>> _pictures;
    std::set<int> _heroesHit;
    int _team = 0;  // of the caster, who may be long gone
};
