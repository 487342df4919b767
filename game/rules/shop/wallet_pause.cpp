#include "game/rules/shop/wallet_pause.h"

#include "game/screens/lobby/lobby.h"
#include "game/screens/shop/top_bar.h"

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
