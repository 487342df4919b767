// The armies after a battle: what experience each has gained, and the levels that came of it.
#pragma once

#include "game/battle/result/settlement.h"
#include "game/ui/dialogs/dialog.h"

class cGameStats;

class cDialogEndGame : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/end_game.csb"); }
    void onEnter() override;
    void onExit() override;
    void onKeyRelease() override {}

    void load(const cGameStats& stats);  // once

private:
    void showArmies(const Settlement& paid);
    void addCard(const Settlement::Training& gain);
    void showWave(const cGameStats& stats);
    void showStatistics();
    void leave();

    int _cardCount = 0;
    float _waitTime = 0;
};
