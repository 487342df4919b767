// What a unit can do besides plain attacks: an active skill, a talent, or a status that it has received. It
// is found on its unit by name (cHero::getSkill), and moves on with the unit, also while that is stunned.
//
// A new class gets a row in skill_list.cpp if army files name it. Names without a class of their own make
// plain skills, which only carry values.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/component.h"
#include "game/battle/skills/delay_count_down.h"
#include "game/battle/skills/shake_stats.h"
#include "game/core/json.h"

class cHero;
class cTalentObj;

inline constexpr const char* CP_SKILL_AURA_DMG = "skill_aura_dmg";
inline constexpr const char* CP_SKILL_AURA_SPD = "skill_aura_spd";

class cHeroSkill : public Component {
public:
    static cHeroSkill* create();  // a plain one

    // --- Its life on the unit
    void onAdd() override;     // enters it in the unit's list of skills
    void onRemove() override;  // and takes it off again
    void update(float dt) override { _countDown.update(dt); }
    cHero* hero() const;

    void loadTalent(int level, const cTalentObj& talent);
    virtual void onLoaded() {}
    virtual void setSpeedUp(float /*factor*/) {}  // of the unit's animations
    virtual void cancelSkill() {}                 // the unit has been stunned
    virtual void reset() {}                       // the unit begins anew
    virtual void endSkill();                      // the unit leaves, or the skill has been played

    // --- Its count-down
    virtual bool isActive() const { return _countDown.isReady(); }
    virtual void activeSkill() { _countDown.restart(); }
    cDelayCountDown _countDown;

    // --- Its values
    int getValue() const { return _value; }  // a free one, for who made the skill
    void setValue(int value) { _value = value; }
    float getValue(std::string_view name) const;  // of the talent, at the skill's level; 0 when it has none
    std::string getValueStr(std::string_view name) const;  // the formula
    float getValueByStar(std::string_view name, int star) const;
    float getBounceForce() const;
    std::optional<cShakeStats> getShake() const;
    const ulo::Json& getJsonData() const;
    const ulo::Json& getJsonAttrData() const;
    virtual std::string getDesc() const { return "not found"; }

protected:
    int _level = 0;

private:
    const cTalentObj* _talent = nullptr;  // null for what no army file names
    int _value = 0;
};
