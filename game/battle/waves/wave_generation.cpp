#include "game/battle/waves/wave_generation.h"

#include "engine/base/log.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/services/qmx_sdk.h"

int getRemoteMaxEnemy() {
    return qmxSDKv2::getRemoteInt("remote_max_enemy", 5);
}

void cWaveGeneration::load() {
    CCSVParse table;
    table.openFile("data/waves/loc2.csv");
    read(table);
}

// Rows of the same number that follow each other are one line-up.
void cWaveGeneration::read(const CCSVParse& table) {
    enum Column { NOTE, WAVE, ENEMY, REGION, DELAY };
    constexpr int kNoWave = -1;
    const int most = getRemoteMaxEnemy();
    int current = kNoWave;
    for (int row = 1; row < table.rowCount(); ++row) {
        int wave = cUtils::toNumber(table.getData(row, WAVE));
        if (wave != kNoWave && wave != current) _waves[wave].emplace_back();
        current = wave;
        if (wave == kNoWave) continue;
        cWaveData& lineUp = _waves[wave].back();
        if (int(lineUp.size()) < most)
            lineUp.push_back({table.getData(row, ENEMY), table.getData(row, REGION),
                              cUtils::toFloat(table.getData(row, DELAY), -1)});
    }
}

std::vector<cEnemyWaveData> cWaveGeneration::getListWave(int wave) const {
    auto found = _waves.find(wave);
    if (found == _waves.end()) {
        warnOnce("the table of waves has no wave %d", wave);
        return {};
    }
    return found->second[size_t(Random::between(0, int(found->second.size()) - 1))];
}
