// Names a unit that is to come onto the battlefield.
#pragma once

#include <string>

struct cHeroInfo {
    cHeroInfo(const std::string& id, int team, int star = 1);

    void setHeroID(const std::string& id);  // also finds out whether it is an enemy

    std::string id;       // "-1" means none
    std::string variant;  // empty for the usual look
    int star = 1;         // battle level, 1 to 5
    int level = 0;        // shown on units of the enemy's team
    int team = 0;         // 0 the player's, 1 the enemy's
    bool isEnemy = false;
};
