// The armies after a battle: what experience each has gained, and the levels that came of it.
#pragma once

#include <string>
#include <vector>

#include "game/ui/dialogs/dialog.h"

class cGameStats;

class cDialogEndGame : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/end_game.csb"); }
    void onEnter() override;
    void onExit() override;
    void onKeyRelease() override {}

    std::string _newArmyId;        // that the battle has unlocked; to be set before load()
    void load(cGameStats* stats);  // once; gives the armies their experience

private:
    void checkExp(const cGameStats& stats);
    void addCard(const std::string& armyId, int gain);
    void showWave(const cGameStats& stats);
    void showStatistics();
    void leave();

    std::vector<std::string> _unlockedTalents;
    int _cardCount = 0;
    float _waitTime = 0;
};
