#include "game/screens/gifts/dialog_gift_progress.h"

#include "engine/widgets/widget.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/gifts/progress_gift.h"
#include "game/screens/lobby/lobby.h"
#include "game/services/remote_switches.h"
#include "game/ui/layout_parts.h"

bool cDialogGiftProgress::isWanted(int gained) {
    int points = player().getGiftPoint();
    int most = cGameUtils::getPointRequireGift();
    return gained > 0 && points >= most && points - gained < most;
}

void cDialogGiftProgress::onEnter() {
    cDialog::onEnter();
    if (Node* place = getUI()->find("root/gift_progress")) {
        auto* gift = make<cProgressGift>();
        place->addComponent(gift);
        _progressGift = gift;
        gift->setDisableTouch();
    }
    onPress("root/btnCancel", [this] { hide(); });
    onPress("root/btnConfirm", [this] {
        auto* lobby = sLobby::getInstance();
        if (lobby && lobby->getProgressGift()) lobby->getProgressGift()->claimGift();
        hide();
    });
    show();
}

void cDialogGiftProgress::setGiftProgress(int gain) {
    if (_progressGift) _progressGift->runEffect(gain, 0);
}
