// One hit on its way into a unit. run() is the order in which everything happens.
#pragma once

#include "engine/draw/canvas.h"
#include "game/battle/attacks/attack_info.h"
#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/skills/near_talents.h"

class cHero::HitIntake {
public:
    HitIntake(cHero& unit, const cAttackInfo& hit, bool viewNumber);
    void run();

    // Rises from who was killed at once.
    static void releaseSoul(Vec2 from, float delay = 0);

private:
    // --- Before it hurts
    bool misses() const;
    int afterArmor();
    void reflect() const;
    void block();
    void chop() const;
    void showNumber() const;

    // --- What reaches the health
    int afterShield(int damage) const;
    int afterMagicPool(int damage) const;
    int afterInstantKill(int damage);

    // --- Afterwards
    void knockBack() const;
    void flinch() const;
    void tellBehavior() const;
    static void changeAttackSpeed(cHero& hero, int by);
    void rewardAttacker() const;
    void slowDown() const;
    void onKill() const;

    template <class T>
    T* attackerSkill() const {
        return _attacker ? _attacker->getSkill<T>() : nullptr;
    }
    cHeroSkill* attackerSkill(const char* name) const {
        return _attacker ? _attacker->getSkill(name) : nullptr;
    }

    const Ref<cHero> _unit, _attacker;  // the latter may be null
    cAttackInfo _hit;
    int _damage = 0;  // after armour
    bool _viewNumber, _isArmorIgnored = false;

    // Taken before the hit: the dead have no skills, and may do something else.
    const Ref<cStateMachineBehavior> _behavior;
    const Ref<cHeroSkillDieBuffDamage> _buffAtDeath;
    const Ref<cHeroSkill> _healingAtDeath;
};
