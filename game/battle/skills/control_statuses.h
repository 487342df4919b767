// What stops or hinders a unit from outside. Each is given by its own function, which refreshes what the unit
// already has.
#pragma once

#include <vector>

#include "game/battle/skills/hero_get_node.h"
#include "game/battle/skills/hero_skill_duration.h"
#include "game/battle/skills/timed_values.h"

class cNodeAction;

// Given by cHero::getStunSkill. A stun never shortens a longer one.
class cHeroSkillGetStun : public cHeroSkillDuration {
public:
    static constexpr const char* COMPONENT_NAME = "SkillGetStun";

    cHeroSkillGetStun() { setName(COMPONENT_NAME); }
    void setDuration(float seconds);
    void playAnim(bool strike);  // with a bolt first

    void onAdd() override;
    void setSpeedUp(float factor) override;
    void reset() override;

private:
    void showStun();
    void stopUnit();

    Weak<cNodeAction> _strike, _stun;
};

// Spells give it.
class cGetFreeze : public cHeroGetNode {
public:
    static constexpr const char* EFFECT_NAME = "Get_Freeze";

    void setTimeEffect(float seconds);  // keeps the longer time
    bool isFrozen() const { return _time > 0; }
    void hideEffect();

    void onEnter() override;
    void onUpdate(float dt) override;

private:
    Weak<cNodeAction> _effect;
    float _time = 0;
};

// A unit that flies back stuns those whom it hits, and itself at the end.
class cGetBounceStun : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cGetBounceStun";

    cGetBounceStun() { setName(COMPONENT_NAME); }
    void setBounce(cHero* attacker, float stunTime, int damage, float push, float duration);
    void update(float dt) override;

private:
    void getHitEnemy(cHero* other);

    Weak<cHero> _attacker;
    std::vector<Weak<cHero>> _hit;
    float _stunTime = 0, _push = 0, _elapsed = 0, _duration = 0;
    int _damage = 0;
    bool _isEnable = false;
};

// The unit must attack whoever taunts it.
class cGetTaunt : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "effect_get_taunt";

    cGetTaunt() { setName(COMPONENT_NAME); }
    void playTaunt(cHero* taunter);
    cHero* getTaunter() const;  // null when nobody does

    void onAdd() override;
    void update(float dt) override;
    void reset() override;
    void endSkill() override;

private:
    Weak<cNodeAction> _effect;
    Weak<cHero> _taunter;
};

// Slows from several sources; the strongest one counts.
class cGetSlow : public cHeroSkillDuration {
public:
    void setSlow(int percent, float seconds) { _slows.set(percent, seconds); }
    void update(float dt) override;
    bool isActive() const override { return !_slows.isEmpty(); }
    void reset() override;

protected:
    virtual void apply(int percent, float dt) = 0;  // 0 once all are over

private:
    TimedValues _slows;
};

class cGetSlowMove : public cGetSlow {
public:
    static constexpr const char* COMPONENT_NAME = "skill_get_slow";

    static void createGetSlowMove(cHero* unit, int percent, float seconds);
    cGetSlowMove() { setName(COMPONENT_NAME); }

protected:
    void apply(int percent, float dt) override;

private:
    float _effectTimer = 0;
};

class cGetSlowAtkSpd : public cGetSlow {
public:
    static constexpr const char* COMPONENT_NAME = "skill_get_slow_atkSpd";

    static void createGetSlowMove(cHero* unit, int percent, float seconds);
    cGetSlowAtkSpd() { setName(COMPONENT_NAME); }

protected:
    void apply(int percent, float dt) override;
};
