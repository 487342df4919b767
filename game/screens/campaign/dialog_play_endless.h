// Stands before an endless run: go on with the saved one, or begin anew. A touch beside it cancels. The gold
// of the zombies that have gathered meanwhile is collected here, too.
#pragma once

#include "game/ui/dialogs/dialog_confirm.h"

class cDialogPlayEndless : public cDialogConfirm {
public:
    cDialogPlayEndless() : cDialogConfirm(Around{}) {}
    static cDialogPlayEndless* create() { return make<cDialogPlayEndless>(); }  // the caller adds it
    bool init() { return cDialog::init("dialogs/dialog_play_endless.csb"); }
    void onEnter() override;

    void setJustPlay();  // there is nothing to go on with

private:
    void loadGoldReward();
    void claimGift();
    void claimGiftX2();  // for an ad
};
