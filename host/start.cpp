#include "host/start.h"

#include <filesystem>

#include "engine/scene/loop.h"
#include "game/start/logo.h"
#include "game/start/splash_screen.h"
#include "game/ui/dialogs/dialog_close.h"
#include "host/run.h"

static bool isStarting() {
    auto* scene = Loop::scene();
    return !scene || dynamic_cast<sLogo*>(scene) || dynamic_cast<sSplashScreen*>(scene);
}

void needAssets(const std::string& folder) {
    if (!std::filesystem::exists(folder + "/jsons"))
        fail("no packed assets in " + folder + "; tools/pack makes them");
}

void awaitStart() {
    for (; isStarting(); play(0.1))
        if (cDialog::find<cDialogClose>())
            fail("the saved game is damaged or in use: start the game itself first");
}
