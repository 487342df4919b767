// What wakes up in a unit that is badly wounded.
#pragma once

#include "game/battle/skills/hero_skill.h"

class cNodeAction;

// Heals itself for a time, whenever it is ready.
class cSkillRecoverLowHealth : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "skill_recover_low_health";

    cSkillRecoverLowHealth() { setName(COMPONENT_NAME); }
    void onAdd() override;
    void onLoaded() override;
    void update(float dt) override;

private:
    bool isNeeded() const;
    void begin();
    void recover(float dt);

    Weak<cNodeAction> _effect;
    bool _isRecovering = false;
    float _left = 0, _sinceHeal = 0;  // seconds
};

// Faster and more dangerous for the rest of its life.
class cSkillRage : public cHeroSkill {
public:
    static constexpr const char* COMPONENT_NAME = "skill_rage";

    cSkillRage() { setName(COMPONENT_NAME); }
    void onGetHit();
    int getBonus(std::string_view name) const { return _isActive ? int(getValue(name)) : 0; }

    void onLoaded() override { _healthToRage = int(getValue("health_to_rage")); }
    bool isActive() const override { return _isActive; }
    void reset() override { setActive(false); }

private:
    void setActive(bool active);

    bool _isActive = false;
    int _healthToRage = 40;  // percent
    Weak<cHero> _target;     // whom it was striking
};
