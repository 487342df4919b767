// Hands rewards to the player, and shows them one after the other.
#pragma once

#include "game/dialogs/gear/dialog_rewards.h"

class cDialogChestClaim : public cDialogRewards {
public:
    static cDialogChestClaim* create() { return make<cDialogChestClaim>(); }
    bool init() { return cDialog::init("dialogs/chest_rewards.csb"); }

    void acquireGift(const cUnitContent& reward);  // grants it, too; or what a group draws
    void showGift(const cUnitContent& reward);     // chests show themselves
    bool isEmpty() const { return _listGift.empty(); }
    Callback _callBackExit;  // it has left the scene

    void onEnter() override;
    void onExit() override;

private:
    void finish() override;
};
