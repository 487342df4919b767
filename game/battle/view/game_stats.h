// Which stage is being played, and how it ended: what the player has won by it is entered here.
#pragma once

#include "engine/base/geometry.h"
#include "engine/base/object.h"

class cStage;

class cGameStats {
public:
    cGameStats();
    ~cGameStats();

    cStage* getStage() const;  // null before the battle knows it
    void setStage(cStage* stage);
    bool isEndlessMode() const;
    bool isChallengeMode() const;

    int getEndGameState() const { return _endGameState; }  // of cGameView::Result
    void setEndGameState(int result) { _endGameState = result; }
    int getCurWave() const { return _curWave; }
    void setCurWave(int wave) { _curWave = wave; }
    bool _isQuit = false;     // the player gave up
    bool isFrontier() const;  // a campaign stage that is not yet won

    void checkEndGame();  // once, at the end

private:
    void winGame();
    void loseGame();
    void markNewFeatures(int stagesWon) const;

    Ref<cStage> _stage;
    int _endGameState = -1, _curWave = 0;
};
