// What a unit fires at its target: the "type" of its army's attack chooses the class (attack.cpp has the
// list). cHero::createAttack makes and launches it.
#pragma once

#include "game/battle/attacks/attack_base.h"
#include "game/battle/attacks/project_fly.h"
#include "game/core/json.h"
#include "game/ui/range_aoe.h"

class Particles;
class Trail;
class cNodeAction;
class cTeam;

class cAttack : public cAttackBase {
public:
    // One that strikes at once where no type says otherwise.
    static cAttack* createAttack(const ulo::Json& attackType);

    // --- Before its first update
    void setAttackInfo(const cAttackInfo& info);
    void setTarget(cHero* target) { _target = target; }
    void setRadiusAOE(const cRangeAOE& area) { rangeAOE = area; }
    void setRadiusAOE(std::string_view size) { rangeAOE.setSize(size); }  // "w,h"
    virtual void loadRender(const std::string& /*layout*/) {}
    virtual void loadRenderLevel(int /*star*/) {}                    // as the unit's own weapon looks
    virtual void loadProjectFly(const ulo::Json& /*attackType*/) {}  // needs the render and both points
    void addTrail(const ulo::Json& trail);
    void playAnim(const std::string& name);

    // --- The strike: the target, then everybody else in the area
    virtual void attack();

    cHero* target() const { return _target; }
    cProjectFly* getProjectFly() const { return _projectFly; }
    Trail* getTrail() const;
    Vec2 posStart, posEnd;  // where it begins, and where it is aimed at
    bool isCritical = false;
    std::string animExplosion, animForeground;
    std::string targetPart = "center";  // or "foot": what a flight that follows aims at
    cRangeAOE rangeAOE;

    void onUpdateSpeed(float dt) override;
    void setSpeedUpAtk(float factor) override;
    virtual void moveTrail();
    void removeTrail() override;

protected:
    cTeam& friends() const;  // of the attacker
    cTeam& enemies() const;
    bool reaches(const cHero& unit) const;  // those in the air only from afar
    void addRender(const std::string& layout, float scale);
    static void showLevel(const cNodeAction* render, int star);
    template <class Fly>
    Fly* addProjectFly() {  // in place of an earlier one
        if (_projectFly) removeComponent(_projectFly);
        auto* fly = make<Fly>();
        _projectFly = fly;
        addComponent(fly);
        return fly;
    }
    void showExplosion() const;
    void fadeAway();  // and is destroyed then

    Weak<cHero> _target;
    Weak<cNodeAction> _render;
    Weak<cProjectFly> _projectFly;
    Weak<Trail> _trail;
    Weak<Particles> _particleTrail;
    bool _isExploded = false;  // has struck, and may still be seen

private:
    void splash();
    void splash(cHero& unit);

    int _team = 0;  // of the attacker, who may be long gone
    bool _isPaused = false;
};

// A blow without a flight: it strikes a moment later, at the attacker's weapon.
class cAttackMelee : public cAttack {
public:
    void loadProjectFly(const ulo::Json& attackType) override;
    void onUpdate(float dt) override;
};
