// From the logo until the lobby or a battle stands there, the rules are being loaded, and no screen could
// show what somebody brings. Replies of the server and words of the Java side wait for that long.
#pragma once

#include <functional>

#include "game/core/singleton.h"

class cStartup : public DroppedAtReload {
public:
    static void begin() { cSingleton<cStartup>::GetInstance(); }
    static void end() { cSingleton<cStartup>::DeleteInstance(); }
    static void after(std::function<void()> closure);  // at once, unless the game is starting

    cStartup();
    ~cStartup();
};
