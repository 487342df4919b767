// The opponent in the arena: copies of their saves, from which the battle builds their units.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "game/core/data_set.h"
#include "game/core/singleton.h"

class cPvPData : public DroppedAtReload {
public:
    // 0 for what the opponent lacks.
    int getLevelAttribute(const std::string& armyId, std::string_view attribute) const;
    int getEvovle(const std::string& armyId) const;
    int getLevelSkill(const std::string& skill) const;

    void reset() {  // the battle is over
        for (auto* set : {&armySet, &talentSet, &castleSet, &gemSet}) set->reset();
    }

    std::string playerName;
    std::unique_ptr<cDataSet> armySet, talentSet, castleSet, gemSet;  // null outside the arena
};
