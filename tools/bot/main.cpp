// Plays the game as a fair player would, to find out whether its numbers are any good. See README.md.
#include <cstdlib>
#include <memory>

#include "engine/app.h"
#include "engine/base/clock.h"
#include "engine/platform/window.h"
#include "engine/scene/loop.h"
#include "engine/services/files.h"
#include "engine/services/scripted_bridge.h"
#include "game/battle/game_view.h"
#include "game/rules/server/http_server.h"
#include "host/run.h"
#include "host/sample_backend.h"
#include "host/script.h"
#include "host/start.h"
#include "tools/bot/modes.h"
#include "tools/bot/options.h"

// Without a net: no ads, nothing to buy, and no offer that pauses a battle.
static void answer(ScriptedBridge& sdk) {
    sdk.answer("org/qmxSDK/qmxSDK", "isNetworkConnected", "()Z", false);
    sdk.answer("org/qmxSDK/qmxSDK", "getRemoteConfigInt", "(Ljava/lang/String;)I", [](auto& arguments) {
        constexpr int32_t kNever = 1000000;
        return BridgeValue(std::get<std::string>(arguments[0]) == "time_show_boost" ? kNever : 0);
    });
}

int main(int count, char** words) {
    BotOptions options = readBotOptions(count, words);
    std::srand(unsigned(options.seed));
    // The game's dice begin with the time, and with its ticks alone it goes on, however long the start takes.
    setHeadless(true);
    Clock::setUnixTime(options.clock > 0 ? options.clock : 1.7e9 + 86400.0 * options.seed);
    Files::setFolders(options.assets, options.profile);
    ScriptedBridge sdk;
    answer(sdk);
    Replace<Bridge> sdkInPlace(sdk);
    SampleBackend backend(options.profile);  // it has the seasons
    Replace<Http> backendInPlace(backend);
    if (!Window::open("bot", {800, 480}, true)) fail("no OpenGL ES 2 here; tools/install brings one");
    std::unique_ptr<App> app(createApp());
    app->launched();
    cHttpServer::_baseUrl = options.days ? SampleBackend::kAddress : "";  // never a release's own
    awaitStart();
    cGameView::_chooseTutorial = nullptr;
    playBattles(options);
    Loop::reset();
    app.reset();
    Window::close();
}
