// What others put on a unit to hurt it, tick by tick, or to weaken it.
#pragma once

#include <vector>

#include "game/battle/skills/hero_skill_duration.h"
#include "game/battle/skills/timed_values.h"

class cNodeAction;

// Burns add up, each credited to its own attacker.
class cGetBurn : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "effect_get_burn";

    static void createGetBurn(cHero* target, cHero* attacker, int damage, float seconds);
    cGetBurn() { setName(COMPONENT_NAME); }
    void playBurn(cHero* attacker, int damage, float seconds);

    void onAdd() override;
    void update(float dt) override;
    bool isActive() const override { return !_burns.empty(); }
    void reset() override;

private:
    struct Burn {
        Weak<cHero> attacker;
        float sinceTick, elapsed, duration;
        int damage;  // of a tick
    };
    std::vector<Burn> _burns;
    Weak<cNodeAction> _effect;
};

// Given by cHero::getPoisonEffect. All of it is credited to who poisoned last.
class cSkillGetPoison : public cHeroSkillDuration {
public:
    static constexpr const char* COMPONENT_NAME = "skill_get_poison";

    cSkillGetPoison() { setName(COMPONENT_NAME); }
    void setSource(cHero* source) { _source = source; }
    void setPoison(int damage, float seconds);

    void onAdd() override;
    void update(float dt) override;
    bool isActive() const override { return !_poisons.empty(); }
    void reset() override;

private:
    struct Poison {
        int damage;
        float left;
    };
    std::vector<Poison> _poisons;
    Weak<cHero> _source;
    Weak<cNodeAction> _effect;
    float _sinceTick = 0;
};

// Given by cHero::getReduceArmorEffect. The strongest one counts.
class cSkillGetReduceArmor : public cHeroSkillDuration {
public:
    static constexpr const char* COMPONENT_NAME = "skill_get_armor_reduce";

    cSkillGetReduceArmor() { setName(COMPONENT_NAME); }
    void setArmorReduce(int amount, float seconds);
    void update(float dt) override;
    bool isActive() const override { return !_reductions.isEmpty(); }
    void reset() override;

private:
    TimedValues _reductions;
};
