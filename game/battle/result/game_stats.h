// Which stage is being played, and how it ended: what the player has won by it is entered here.
#pragma once

#include <memory>

#include "engine/base/object.h"

class cEndlessCheck;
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
    void setEndGameState(int result) { _endGameState = result; }
    int getCurWave() const { return _curWave; }
    void setCurWave(int wave) { _curWave = wave; }
    void checkBestWave(int round);  // of an endless battle
    bool _isQuit = false;           // the player gave up

    void checkEndGame();  // once, at the end

private:
    void winGame();
    void loseGame();
    void markNewFeatures(int stagesWon) const;

    Ref<cStage> _stage;
    std::unique_ptr<cEndlessCheck> _endlessCheck;
    int _endGameState = -1, _curWave = 0;
    bool _isReplay = false;
};
