// The table of enemy waves, read once. A wave may have several line-ups.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/core/csv_parse.h"
#include "game/core/singleton.h"

struct cEnemyWaveData {
    std::string enemyId, region;
    float delay;  // seconds after its group starts
};

// How many enemies of one group come at most; the maker may change it. Below 1 nobody comes.
int getRemoteMaxEnemy();

class cWaveGeneration {
public:
    void onFirstUse() { load(); }
    void load();
    void read(const CCSVParse& table);
    std::vector<cEnemyWaveData> getListWave(int wave) const;  // one of its line-ups, drawn from Random

private:
    using cWaveData = std::vector<cEnemyWaveData>;  // a line-up
    std::map<int, std::vector<cWaveData>> _waves;
};
