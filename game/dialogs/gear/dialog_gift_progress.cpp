/*
 * Shows the progress towards a gift after a win and lets the player claim it. The bar in the
 * dialog is a display of its own; the claim goes through the lobby's gift, and does nothing
 * without a lobby.
 */
#include "game/dialogs/gear/dialog_gift_progress.h"

#include "engine/widgets/widget.h"
#include "game/core/game_utils.h"
#include "game/core/utils.h"
#include "game/lobby/lobby.h"
#include "game/lobby/location_map.h"
#include "game/lobby/progress_gift.h"
#include "game/profile/user_profiler.h"

bool cDialogGiftProgress::isWanted() {
    int points = cSingleton<cUserProfiler>::GetInstance()->getGiftPoint();
    int gained = cSingleton<cLocationMap>::GetInstance()->_winPoints,
        most = cGameUtils::getPointRequireGift();
    // True for the one win that crosses the limit; the points already include the gain. With a
    // limit of 100 and a gain of 30, 110 points qualify (80 before), but 140 do not (110 before).
    return gained > 0 && points >= most && points - gained < most;
}

void cDialogGiftProgress::onEnter() {
    cDialog::onEnter();
    setZ(9999);
    if (Node* place = getUI()->find("root/gift_progress")) {
        auto* gift = make<cProgressGift>();
        place->addComponent(gift);
        _progressGift = gift;
        // The bar itself must not take touches here; the confirm button claims.
        if (auto* touch = place->find<Widget>("touch")) touch->setTouchable(false);
    }
    onPress("root/btnCancel", [this] { hide(); });
    onPress("root/btnConfirm", [this] {
        auto* lobby = sLobby::getInstance();
        if (lobby && lobby->getProgressGift()) lobby->getProgressGift()->claimGift();
        hide();
    });
    cUtils::autoAlignment(this);
    show();
}

// Has an effect once onEnter has made the bar.
void cDialogGiftProgress::setGiftProgress(int gain) {
    if (_progressGift) _progressGift->runEffect(gain, false, 0);
}
