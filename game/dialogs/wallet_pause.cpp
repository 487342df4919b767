#include "game/dialogs/wallet_pause.h"

#include "game/lobby/lobby.h"
#include "game/lobby/top_bar.h"

static void setWalletMoving(bool isMoving) {
    auto* lobby = sLobby::getInstance();
    if (lobby && lobby->getTopBar()) lobby->getTopBar()->setEnableRefesh(isMoving);
}

cWalletPause::cWalletPause() {
    if (_count++ == 0) setWalletMoving(false);
}
cWalletPause::~cWalletPause() {
    if (--_count == 0) setWalletMoving(true);
}
