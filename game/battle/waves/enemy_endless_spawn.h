// Sends one more wave after the other for as long as the player's castle stands. Every tenth one is a
// checkpoint: the run is saved, and the player may stop there.
#pragma once

#include "game/battle/waves/enemy_spawn.h"

class cEnemyEndlessSpawn : public cEnemySpawn {
public:
    void loadToSpawn(const ulo::Json& custom, const ulo::Json& classic, int levelSpawn) override;
    void onUpdate(float dt) override;
    bool isDone() const override { return false; }
    bool hasEnemies() const override;  // in any round
    bool isWaveBoss() const { return _curRound != 0 && _curRound % 10 == 0; }
    void addGroupWave() override;  // the next one comes now

private:
    void updateCheckpoint(float dt);
    void askToContinue();

    float _timeRefreshWave = 15, _checkpointTimer = 0;  // seconds between waves; since the field is empty
};
