#include "game/dialogs/gear/dialog_chest_claim.h"

void cDialogChestClaim::acquireGift(const cUnitContent& reward) {
    reward.acquire(false, false);
    showGift(reward);
}

void cDialogChestClaim::showGift(const cUnitContent& reward) {
    if (reward.getType() != content_chest) _listGift.push_back(reward);
}

void cDialogChestClaim::onEnter() {
    cDialogRewards::onEnter();
    setZ(99999);
}

void cDialogChestClaim::onExit() {
    if (auto callback = _callBackExit) callback();
    cDialog::onExit();
}
