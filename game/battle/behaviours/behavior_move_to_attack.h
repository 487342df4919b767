// Walks to a target and keeps an eye on better ones. Tanks link to their opponent: they take one of the four
// places around it.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/behaviours/tactical_movement.h"

class cBehaviorMoveToAttack : public cStateMachineBehavior {
public:
    explicit cBehaviorMoveToAttack(cHero* owner) : cStateMachineBehavior(owner, "moving"), _movement(owner) {}

    void setHeroTarget(cHero* target);  // after entering
    cHero* getHeroTarget() const { return _heroTarget; }
    void checkRelink(cHero* candidate, bool force);
    void cloneState(cBehaviorMoveToAttack* other);  // of the unit that this one replaces

    void onStateEnter() override;
    void onStateUpdate(float dt) override;
    void invoke(std::string_view event, cHero* other) override;

private:
    void becomeBat();
    void linkFirst(cHero* target);
    void link(cHero* target, int slot);
    bool playsSkill();  // that brings the unit to its target at once
    void retarget();
    void attackInReach();
    void updateMovement();  // the point to walk to
    void moveToLink();
    void moveIntoReach();
    void makeDecision();  // once the target is gone
    void checkGetHit(cHero* attacker);
    void listenToGait();  // some units hop: they advance only between certain frames

    cTacticalMovement _movement;
    Weak<cHero> _heroTarget;
    int _linkSlot = -1;  // of the target
    bool _canMove = true;
};
