// A list of waves, and the rounds in which it is played.
#pragma once

#include <string>
#include <vector>

#include "game/core/json.h"

class cMapSpawnRules {
public:
    cMapSpawnRules(std::string name, const ulo::Json& list, const ulo::Json& rules);

    bool isInRound(int round) const;
    const ulo::Json& getList() const { return *_list; }
    const std::vector<int>& getListStage() const { return _listStage; }  // waves for how far the player is

private:
    std::string _name;
    const ulo::Json* _list;
    std::vector<int> _listStage;
    int _roundLarger, _roundSmaller, _roundDevide;  // below 1: no condition
    bool _isBoss;
};
