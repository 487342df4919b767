// A status that lasts for a time. Giving it again sets new times on the one that is there.
#pragma once

#include <functional>

#include "game/battle/skills/hero_skill.h"

class cHeroSkillDuration : public cHeroSkill {
public:
    static cHeroSkillDuration* create(const std::string& name);

    static void give(cHero& unit, const std::string& name, int value, float seconds);  // a plain one

    void setTime(float seconds) { _timeLeft = seconds; }
    float getTimeLeft() const { return _timeLeft; }
    std::function<void()> _onEnd;  // once, when the time has run out

    void update(float dt) override;
    bool isActive() const override { return _timeLeft > 0; }
    void reset() override { _timeLeft = 0; }
    void endSkill() override;

protected:
    float _timeLeft = 0;
};

// --- Plain ones, by name. Their value is a whole number.
inline constexpr const char* STATUS_REDUCE_ARMOR = "SkillReduceArmor";      // taken from the armour
inline constexpr const char* STATUS_BUFF_DAMAGE = "SkillBuffDamage";        // added to the damage
inline constexpr const char* STATUS_REDUCE_HEALING = "SkillReduceHealing";  // percent of every healing
inline constexpr const char* STATUS_IMPORTAL = "hero_skill_importal";       // nothing hurts
