// The three skills on a cat's page. A tap on one opens the panel where it is upgraded.
#pragma once

#include <array>
#include <functional>
#include <string>

#include "engine/scene/node.h"

class cArmyData;
class cDialogSkillUpgrade;
class cSkillArmyNode;

class SkillRow {
public:
    void init(const Node& screen, cDialogSkillUpgrade* panel);  // which may be missing
    void load(const cArmyData& army, const std::function<bool(const std::string& talent)>& isLocked);

private:
    std::array<Weak<cSkillArmyNode>, 3> _skills;
};
