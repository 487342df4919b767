// One side of an arena battle as the screen before it shows it: name, league and armies.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/node.h"

struct cArmyMatchInfo {
    std::string id;
    int level;
};

struct cTeamMatchInfo {
    std::string name;
    int rankPoint;
    std::vector<cArmyMatchInfo> armies;
};

class cTeamMatch : public Component {
public:
    void setTeam(const cTeamMatchInfo& team);

    bool _isEnemy = false;  // its higher levels are only hinted at

private:
    std::string levelText(int level) const;
};
