#include "host/start.h"

#include "engine/scene/loop.h"
#include "game/core/logo.h"
#include "game/core/splash_screen.h"
#include "host/run.h"

static bool isStarting() {
    auto* scene = Loop::scene();
    return !scene || dynamic_cast<sLogo*>(scene) || dynamic_cast<sSplashScreen*>(scene);
}

void awaitStart() {
    while (isStarting()) play(0.1);
}
