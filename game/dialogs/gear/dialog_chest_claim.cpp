#include "game/dialogs/gear/dialog_chest_claim.h"

void cDialogChestClaim::acquireGift(const cUnitContent& reward) {
    reward.acquire(false, false);
    showGift(reward);
}

void cDialogChestClaim::showGift(const cUnitContent& reward) {
    if (reward.getType() != content_chest) _listGift.push_back(reward);
}

void cDialogChestClaim::showRewards(std::vector<cUnitContent> rewards) {
    auto* dialog = create();
    dialog->_listGift = std::move(rewards);
    dialog->_isGranted = true;
    addToScene(dialog);
}

void cDialogChestClaim::onEnter() {
    cDialogRewards::onEnter();
    setZ(99999);
}

// Whoever leaves the screen early still gets everything.
void cDialogChestClaim::onExit() {
    while (_next < _listGift.size()) grant(_listGift[_next++]);
    if (auto callback = _callBackExit) callback();
    cDialog::onExit();
}
