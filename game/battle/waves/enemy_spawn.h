// Sends the enemies of a map, group after group. The endless one derives from it.
#pragma once

#include <functional>
#include <vector>

#include "game/battle/waves/map_spawn_rules.h"
#include "game/battle/waves/spawn_info.h"

class cEnemySpawn {
public:
    virtual ~cEnemySpawn() = default;

    // Either a special map's record or a campaign map. Both may be missing, in the arena.
    virtual void loadToSpawn(const ulo::Json& custom, const ulo::Json& classic, int levelSpawn);
    virtual void onUpdate(float dt);

    virtual bool isDone() const { return _isDone; }
    void setDone() { _isDone = true; }
    bool isReadyToSpawn() const;                 // an enemy would come now
    float getNextTimeToStart(int& index) const;  // of the first group that is not over; 0 once it has begun
    void skipGroup(int index, float& skipped, float newTime);
    cSpawnInfo getRandomEnemy() const;

    int getNumGroup() const { return int(_groups.size()); }
    virtual bool hasEnemies() const;
    int getNumSpawnCurGroup() const { return _numSpawnCurGroup; }
    int getPercentProcess() const { return _percentProcess; }
    float getCurTime() const { return _curTime; }
    bool getIsEnable() const { return _isEnable; }
    void setIsEnable(bool enable) { _isEnable = enable; }

    std::function<void(int)> _onGroupChanged;  // with the index of the group that begins
    int _curRound = 0;
    bool _isFixedLevel = false;  // enemies have the map's level, whatever their power
    bool _isStopSpawn = false;

protected:
    virtual void loadMapRules();
    virtual void addGroupWave();
    void addToSpawn(const ulo::Json& entry, int loops);  // so often the waves have come round
    void addToSpawnRandom(int wave, const ulo::Json& entry);
    void addGroup(float timeStart, std::vector<cSpawnInfo> lines);
    void enterGroup(int index);
    void announceLast(const cGroupSpawnInfo& group);

    std::vector<cGroupSpawnInfo> _groups;
    std::vector<cMapSpawnRules> _rules;
    const ulo::Json *_mapRules = &ulo::Json::NOTHING, *_mapDataClassic = &ulo::Json::NOTHING;
    int _levelSpawn = 1, _curGroupIdx = -1, _lastBegun = -1, _numSpawnCurGroup = 0, _percentProcess = 0;
    float _curTime = 0, _maxTime = 0;
    bool _isEnable = true, _isDone = false, _isShowFinalWave = false;
};
