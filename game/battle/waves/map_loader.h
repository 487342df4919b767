// Finds the waves of the stage, and lets them come only while the field has room for them.
#pragma once

#include <memory>

#include "game/battle/waves/map_config.h"

class cEnemySpawn;
class cGameStats;
class cRollerConveyor;

class cMapLoader {
public:
    cMapLoader();
    ~cMapLoader();

    bool loadMap(cGameStats& stats);  // false, with a line in the log, for a stage without waves
    void onUpdate(float dt);

    cRollerConveyor* createRollerConveyor();  // null on maps without one

    bool isDoneSpawn() const;
    int getCurRound() const;
    int getTimePlayed() const;  // whole seconds of fighting, with the waits that were cut short
    cEnemySpawn* getEnemySpawn() const { return _enemySpawn.get(); }
    const cMapConfig& getMapConfig() const { return _mapConfig; }
    bool isEndless() const { return _isEndless; }

    // The campaign's map for a level, and how often its list has been run through.
    static const ulo::Json& getMapDataClassic(int location, int level, int& loopCount);

    int _maxEnemyBound = 8;  // of the campaign

private:
    void loadSpawnCustom();
    void offerNextWave(bool isFieldEmpty);
    void callNextWave();

    cMapConfig _mapConfig;
    std::unique_ptr<cEnemySpawn> _enemySpawn;
    cGameStats* _gameStats = nullptr;
    const ulo::Json *_mapDataCustom = &ulo::Json::NOTHING, *_mapDataClassic = &ulo::Json::NOTHING;
    int _maxEnemy = 0, _loopCount = 1;
    float _timePlayed = 0;
    bool _isEndless = false;
};
