// How healers look after their side: from patient to patient, one healing for each of their strikes. Spirits
// float where they belong.
#pragma once

#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/behaviours/tactical_movement.h"

// To a place beside a wounded friend.
class cBehaviorMoveToHeal : public cStateMachineBehavior {
public:
    explicit cBehaviorMoveToHeal(cHero* owner) : cStateMachineBehavior(owner, "moving"), _movement(owner) {}

    static bool findPatient(cHero& healer);  // and goes there; false when all are well
    static void goTo(cHero& healer, cHero* patient);
    void setHeroTarget(cHero* target);  // after entering
    cHero* getHeroTarget() const { return _heroTarget; }

    void onStateEnter() override;
    void onStateUpdate(float dt) override;

private:
    void checkPosMoveTo();

    cTacticalMovement _movement;
    Weak<cHero> _heroTarget;
};

class cBehaviorHeal : public cStateMachineBehavior {
public:
    explicit cBehaviorHeal(cHero* owner) : cStateMachineBehavior(owner, "heal") {}

    void setHeroTarget(cHero* target);  // after entering; turns to it
    cHero* getHeroTarget() const { return _heroTarget; }

    void onStateEnter() override;
    void onStateUpdate(float dt) override;

private:
    void heal();
    void recoverArmy();
    void healDone();
    void goOn();

    Weak<cHero> _heroTarget;
};

class cBehaviorSpiritHeal : public cStateMachineBehavior {
public:
    explicit cBehaviorSpiritHeal(cHero* owner);  // places the spirit there

    void setHeroTarget(cHero* target);  // whom it stays beside while that one is wounded
    void recoverArmy();                 // heals that one

    void onStateUpdate(float dt) override;
    void invoke(std::string_view event, cHero* other) override;

private:
    void checkPosMoveRandom();
    void checkPosMoveTo();

    cTacticalMovement _movement;
    Vec2 _idleSpot;
    Weak<cHero> _heroTarget;
};
