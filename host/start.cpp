#include "host/start.h"

#include "engine/scene/loop.h"
#include "game/start/logo.h"
#include "game/start/splash_screen.h"
#include "host/run.h"

static bool isStarting() {
    auto* scene = Loop::scene();
    return !scene || dynamic_cast<sLogo*>(scene) || dynamic_cast<sSplashScreen*>(scene);
}

void awaitStart() {
    while (isStarting()) play(0.1);
}
