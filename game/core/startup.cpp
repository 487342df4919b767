#include "game/core/startup.h"

#include "engine/base/posted.h"
#include "engine/services/bridge.h"

cStartup::cStartup() {
    BridgeInbox::hold(true);
}

cStartup::~cStartup() {
    BridgeInbox::hold(false);
}

void cStartup::after(std::function<void()> closure) {
    if (!cSingleton<cStartup>::s_instance) return closure();
    Posted::add([closure = std::move(closure)] { after(closure); });
}
