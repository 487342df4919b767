// Stands at its target and strikes, whenever the unit is ready to. The hit happens at a frame of the strike's
// animation. When and whom: behavior_attack.cpp; what a strike does: behavior_attack_strike.cpp.
#pragma once

#include <vector>

#include "game/battle/behaviours/state_machine_behavior.h"

class cAttack;
struct cStrike;

class cBehaviorAttack : public cStateMachineBehavior {
public:
    explicit cBehaviorAttack(cHero* owner, std::string animName = "attack");

    void setHeroTarget(cHero* target);  // after entering; turns to it
    cHero* getHeroTarget() const { return _heroTarget; }
    void checkMeleeAttack();                  // a hybrid unit changes its form for the target
    void cloneState(cBehaviorAttack* other);  // of the unit that this one replaces

    void onStateEnter() override;
    void onStateUpdate(float dt) override;
    void invoke(std::string_view event, cHero* other) override;

protected:
    virtual void makeDecicion();
    void attackDone();        // the strike's animation has ended
    bool hasGotAway() const;  // its target, out of reach
    void leaveTarget();
    void chooseAnim();
    void checkGetHit(cHero* attacker);
    void moveToAttack(cHero* target);

    // --- One strike
    void beginStrike();
    bool skillTakesOver();
    cHeroSkill* readyPlainSkill(const char* name) const;
    void playSkill();
    void playPlain();
    void fitAnim(const std::string& action);
    void attack();  // the hit
    void startCoolDown();
    bool skillHits(cStrike& strike);
    void playSkillSound() const;
    void showStrike(const cStrike& strike);
    void hit(const cStrike& strike, bool isSkill);
    bool markHeadShot(cAttack& attack) const;
    void hitTwice(int damage);
    std::string getAnimAtk() const;

    std::vector<std::string> _animList;  // to choose from at each entry
    Weak<cHero> _heroTarget;
    bool _isSkillAttack = false;  // the next strike, also after one that was interrupted
    float _animTime = 0;          // seconds
};
