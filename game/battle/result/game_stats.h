// Which stage is being played, how it ended, and what the player has of it.
#pragma once

#include <memory>

#include "engine/base/object.h"
#include "game/battle/result/settlement.h"

class cEndlessCheck;
class cEnemyReward;
class cStage;

class cGameStats {
public:
    cGameStats();
    ~cGameStats();

    cStage* getStage() const;  // null before the battle knows it
    void setStage(cStage* stage);
    bool isEndlessMode() const;
    bool isChallengeMode() const;
    bool isFrontier() const;                     // a campaign stage that is not yet won
    bool isReplay() const { return _isReplay; }  // it was won before: that pays less

    int getEndGameState() const { return _endGameState; }  // of cGameView::Result
    bool isWon() const;                                    // not lost: who has run out of time counts, too
    void setEndGameState(int result) { _endGameState = result; }
    int getCurWave() const { return _curWave; }
    void setCurWave(int wave) { _curWave = wave; }
    void checkBestWave(int round);  // of an endless battle
    int getGiftPoints() const { return _giftPoints; }
    bool _isQuit = false;  // the player gave up

    void checkEndGame();  // enters the result into the player's progress: a step of settle()
    Settlement _settlement;

    cEnemyReward& getEnemyReward() const { return *_enemyReward; }  // what enemies have dropped

private:
    void winGame();
    void loseGame();
    void markNewFeatures(int stagesWon) const;

    Ref<cStage> _stage;
    std::unique_ptr<cEndlessCheck> _endlessCheck;
    std::unique_ptr<cEnemyReward> _enemyReward;
    int _endGameState = -1, _curWave = 0, _giftPoints = 0;
    bool _isReplay = false;
};
