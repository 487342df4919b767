// The opponent in the arena: who it is, what it once did in a battle, and copies of its saves, from which the
// battle builds its units.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "game/core/data_set.h"
#include "game/core/singleton.h"

class cPvPData : public DroppedAtReload {
public:
    // What the server sends of an opponent. False, and nothing changes, when it can't be read.
    bool loadData(std::string_view text);
    void reset() {  // the battle is over: the saves go
        for (auto* set : {&armySet, &talentSet, &castleSet, &gemSet}) set->reset();
    }

    // 0 for what the opponent lacks.
    int getLevelCastle() const;
    int getLevelAttribute(const std::string& armyId, std::string_view attribute) const;
    int getEvovle(const std::string& armyId) const;
    int getLevelSkill(const std::string& skill) const;

    int getScoreAcquire(bool won) const;  // the rank points that a battle against it brings, or costs

    std::string playerId, playerName;
    int score = 0;            // rank points
    std::string actionsList;  // of cAITracking::getDataSave()
    std::string formation;    // "Archer:3|Healer:2"
    int maxArmy = 6;
    std::unique_ptr<cDataSet> armySet, talentSet, castleSet, gemSet;  // null outside the arena

private:
    void loadBattle(const ulo::Json& data);
};
