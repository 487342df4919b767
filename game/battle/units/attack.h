// What a unit fires at its target: the "type" of its army's attack chooses the class (attack.cpp has the
// list). cHero::createAttack makes and launches it.
#pragma once

#include "game/battle/units/attack_base.h"
#include "game/battle/units/range_aoe.h"
#include "game/core/json.h"

class cNodeAction;
class cProjectFly;

class cAttack : public cAttackBase {
public:
    static cAttack* createAttack(
        const ulo::Json& attackType);  // strikes at once where no type says otherwise

    // --- Before its first update
    void setAttackInfo(const cAttackInfo& info) { attackInfo = info; }
    void setTarget(cHero* target) { _target = target; }
    void setRadiusAOE(const cRangeAOE& area) { rangeAOE = area; }
    void setRadiusAOE(std::string_view size) { rangeAOE.setSize(size); }  // "w,h"
    virtual void loadRender(const std::string& /*layout*/) {}
    virtual void loadRenderLevel(int /*star*/) {}
    virtual void loadProjectFly(const ulo::Json& /*attackType*/) {}
    virtual void addTrail(const ulo::Json& /*trail*/) {}
    void playAnim(const std::string& name);

    // --- The strike: the target, then everybody else in the area
    virtual void attack();

    cHero* target() const { return _target; }
    Vec2 posStart, posEnd;  // where it begins, and where it is aimed at
    bool isCritical = false;
    std::string animExplosion, animForeground;
    std::string targetPart = "center";  // or "foot": what a flight that follows aims at
    cRangeAOE rangeAOE;

protected:
    Weak<cHero> _target;
    Weak<cNodeAction> _render;
    Weak<cProjectFly> _projectFly;

private:
    void splash();
    void splash(cHero& unit);
};

// A blow without a flight: it strikes a moment later, at the attacker's weapon.
class cAttackMelee : public cAttack {
public:
    void loadProjectFly(const ulo::Json& attackType) override;
    void onUpdate(float dt) override;
};
