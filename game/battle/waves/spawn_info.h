// Enemies that wait for their time.
#pragma once

#include <string>
#include <vector>

#include "engine/base/geometry.h"

class cArmyData;

// One line of a wave: an enemy, and when and where it comes.
class cSpawnInfo {
public:
    cSpawnInfo(std::string enemyId, std::string region, float timeStart, int level, int group);

    void onUpdate(float dt);
    void checkWarning();  // some are announced three seconds ahead, once
    bool isDone() const { return _curCount >= _count; }
    bool isReadyToSpawn() const { return _isStarted && !isDone() && _curDt >= _timeCountDown; }
    bool isBoss() const;
    const std::string& getEnemyID() const { return _enemyId; }
    int getLevelEnemy() const { return _level; }
    float getTimeStart() const { return _timeStart; }  // seconds after its group starts

private:
    const cArmyData* army() const;  // null for an id that names nobody
    void spawn();

    std::string _enemyId, _region;
    float _timeStart, _timeCountDown = 0, _curDt = 0;  // after its group; between its enemies; its clock
    int _count = 1, _curCount = 0, _star = 1, _level, _group;
    Vec2 _posSpawn;
    bool _isStarted = false, _isWarned = false;
};

// What comes together.
struct cGroupSpawnInfo {
    void onUpdate(float dt);
    bool isReadyToSpawn() const;

    float timeLeft = 0;  // until it starts
    bool isActive = true;
    std::vector<cSpawnInfo> lines;
};
