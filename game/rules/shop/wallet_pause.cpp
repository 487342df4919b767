#include "game/rules/shop/wallet_pause.h"

#include "engine/scene/event.h"
#include "game/core/event_names.h"

cWalletPause::cWalletPause() {
    if (_count++ == 0) sendEvent(event_wallet_moves, 0);
}
cWalletPause::~cWalletPause() {
    if (--_count == 0) sendEvent(event_wallet_moves, 1);
}
