// Tells the end of an arena battle: who has won, and the rank points that it has brought or cost.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cGameStats;
struct ArenaPoints;

class cDialogPvPEndGame : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/pvp_endgame.csb"); }
    void onEnter() override;
    void onKeyRelease() override;  // as the button does

    void load(const cGameStats& stats);

private:
    void showAd() const;
    void leave() const;
    void askToReport();
    void playOutcome(int result) const;
    void showFloor(const ArenaPoints& paid) const;
    void showPoints(int change, bool isCounted) const;

    bool _isReady = false;
};
