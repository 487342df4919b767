// The end of an arena battle: who has won, and the rank points that it brings or costs. They are settled, and
// the server is told, as soon as it opens.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cGameStats;

class cDialogPvPEndGame : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/pvp_endgame.csb"); }
    void onEnter() override;
    void load(const cGameStats& stats);

private:
    void showAd() const;
    void askToReport();
    void playOutcome(int result) const;
    void settleDraw();
    void settle(bool won);
    void showFloor(int floor) const;
    void countPoints(int change) const;

    bool _isReady = false;
};
