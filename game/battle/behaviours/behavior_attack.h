// Stands at its target and strikes, whenever the unit is ready to. The hit happens at a frame of the strike's
// animation.
#pragma once

#include <vector>

#include "game/battle/behaviours/state_machine_behavior.h"

class cBehaviorAttack : public cStateMachineBehavior {
public:
    explicit cBehaviorAttack(cHero* owner, std::string animName = "attack");

    void setHeroTarget(cHero* target) { _heroTarget = target; }  // after entering
    cHero* getHeroTarget() const { return _heroTarget; }
    void checkMeleeAttack();                  // a hybrid unit changes its form for the target
    void cloneState(cBehaviorAttack* other);  // of the unit that this one replaces

    void onStateEnter() override;
    void onStateUpdate(float dt) override;
    void invoke(std::string_view event, cHero* other) override;

protected:
    std::string getAnimIdle() const;
    std::string getAnimAtk() const;
    virtual void makeDecicion();
    virtual void attack();      // the hit
    virtual void attackDone();  // the strike's animation has ended
    void checkGetHit(cHero* attacker);
    void moveToAttack(cHero* target);

    std::vector<std::string> _animList;  // to choose from at each entry
    Weak<cHero> _heroTarget;
    bool _isSkillAttack = false;  // the next strike
    int _hitFrame = 0;            // -1: it hits at once
    float _animTime = 0;          // seconds
};
