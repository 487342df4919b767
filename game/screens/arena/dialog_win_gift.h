// The gifts for battles won in the arena in this season. Who doesn't want to wait opens the next tier for
// diamonds.
#pragma once

#include "game/ui/dialogs/page.h"

class cNodeAction;
class cWinLabel;
class TrackList;

class cDialogWinGift : public Page {
public:
    cDialogWinGift() : Page({.wallet = true}) {}
    bool init() { return cDialog::init("dialogs/dialog_win_gift.csb"); }
    void onEnter() override;

private:
    void showPass();
    void addMarker();
    void placeMarker();
    void playUnlockTier();
    void refeshWinPoint();

    Weak<TrackList> _track;
    Weak<cNodeAction> _marker;  // between what was reached and the next tier
};
