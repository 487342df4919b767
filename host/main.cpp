#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <memory>

#include "engine/app.h"
#include "engine/base/clock.h"
#include "engine/platform/window.h"
#include "engine/scene/loop.h"
#include "engine/services/files.h"
#include "game/rules/server/http_server.h"
#include "host/options.h"
#include "host/run.h"
#include "host/sample_backend.h"
#include "host/sample_sdk.h"
#include "host/script.h"

static void showWithoutDisplay() {
    const std::string picture = "build/play.png";
    runScript(std::vector<std::string>{"wait", "12", "shot", picture});
    std::printf("There is no display. %s shows the game after 12 seconds; --help tells how to play on.\n",
                picture.c_str());
}

static void openWindow(const Options& options, bool headless) {
    setHeadless(headless);
    Size size = options.window.value_or(headless ? Size{800, 480} : Size{1000, 600});
    if (!Window::open("Tabbykeep", size, headless, !options.window))
        fail("no OpenGL ES 2 here; tools/install brings one");
}

int main(int count, char** words) {
    Options options = readOptions(count, words);
    Files::setFolders(options.assets, options.profile);

    SampleSdk sdk(!options.offline);
    Replace<Bridge> sdkInPlace(sdk);
    SampleBackend backend(options.profile);
    SampleBackend::_mood = options.serverMood;
    Replace<Http> backendInPlace(backend);
    cHttpServer::_baseUrl = SampleBackend::kAddress;  // a release names its own

    bool hasDisplay = std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
    bool headless = options.headless || !hasDisplay;
    openWindow(options, headless);
    if (!headless && Window::isHidden()) openWindow(options, headless = true);  // no display answered
    if (options.clock) Clock::setUnixTime(options.clock);  // last: a slow start would bring other dice

    std::unique_ptr<App> app(createApp());
    Window::onBackground([&](bool away) { away ? app->enteredBackground() : app->enteredForeground(); });
    app->launched();
    if (options.offline) cHttpServer::_baseUrl.clear();
    runScript(options.script);
    if (!headless) play(HUGE_VAL);
    bool isSeen = std::ranges::count(options.script, "shot") || (options.headless && !options.script.empty());
    if (headless && !isSeen) showWithoutDisplay();

    Loop::reset();
    app.reset();  // the window ends with the process
}
