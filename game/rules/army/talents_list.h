// Every talent of the player's armies by name, and the makers of the skills that units carry in battle.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "game/rules/army/talent_obj.h"

class cHeroSkill;  // game/battle/skills

// Skill names of the army files: game/battle/skills/skill_list.cpp has a row for each.
extern std::map<std::string, std::function<cHeroSkill*()>, std::less<>> s_talent_list_component;

class cTalentsList {
public:
    void addTalentObj(const cTalentObj& talent);
    cTalentObj& getTalent(const std::string& name);  // an empty one where there is none
    const std::map<std::string, cTalentObj>& getTalents() const { return _talents; }
    bool isLearned(const std::string& name) const;  // in full

    // Pays for the talent's next level, or tells the player what is missing.
    bool upgradeTalent(const std::string& name);

    // A new skill; a plain one for names that nobody has registered.
    static cHeroSkill* createComponent(const std::string& name);
    cHeroSkill* getComponentSkill(const std::string& name);  // null for a locked talent

private:
    std::map<std::string, cTalentObj> _talents;
    cTalentObj _none;
};
