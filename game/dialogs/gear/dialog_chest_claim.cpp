/*
 * Grants rewards as they are added and queues them for the card-by-card show of its base class.
 * The lobby's wallet is held from entering to leaving, so the amounts do not change before the
 * cards are seen.
 */
#include "game/dialogs/gear/dialog_chest_claim.h"

#include "engine/scene/event.h"
#include "game/core/event_names.h"
#include "game/dialogs/summary_gifts.h"
#include "game/lobby/lobby.h"
#include "game/lobby/top_bar.h"
#include "game/rules/chest.h"

void cDialogChestClaim::acquireGift(const cUnitContent& reward) {
    if (reward.getType() == content_random) {
        auto drawn = cGiftGroupRandom(reward.getId()).getGift(reward._amount);
        // What a group draws may be a group again, so it goes through the same steps; an empty
        // draw adds nothing.
        if (drawn) acquireGift(*drawn);
        return;
    }
    reward.acquire(false, false);
    showGift(reward);
}

void cDialogChestClaim::showGift(const cUnitContent& reward) {
    if (reward.getType() != content_chest) _listGift.push_back(reward);
}

// The lobby's wallet shows the new amounts when the rewards have been seen.
static void holdWallet(bool isHeld) {
    auto* lobby = sLobby::getInstance();
    if (lobby && lobby->getTopBar()) lobby->getTopBar()->setEnableRefesh(!isHeld);
}

void cDialogChestClaim::onEnter() {
    cDialogRewards::onEnter();
    setZ(99999);
    holdWallet(true);
}

// Several are shown once more together.
void cDialogChestClaim::finish() {
    cDialogRewards::finish();
    // With a summary to follow, the two events below are not sent from here.
    if (_listGift.size() > 1) return createDialog<cSummaryGifts>()->load(_listGift);
    sendEvent(event_notify, notify_tutorial);
    sendEvent(event_chest_closed);
}

void cDialogChestClaim::onExit() {
    // The callback runs while the wallet is still held.
    if (auto callback = _callBackExit) callback();
    cDialog::onExit();
    holdWallet(false);
}
