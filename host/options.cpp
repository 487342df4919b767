#include "host/options.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "engine/base/clock.h"
#include "host/run.h"
#include "host/script.h"
#include "host/start.h"

static const char* const kHelp = R"(play [options] [steps]

Runs the game in a window, or into memory when there is no display. The steps are done in their order. A window
stays open after the last one; without a window the program ends there.

  --size 1600x960      pixels of the window (1000x600) or picture (800x480)
  --headless           no window, and as fast as possible
  --offline            without the sample server, ads and purchases
  --server MOOD        lets it be slow, silent or wrong
  --profile FOLDER     where the player's saves lie (~/.tabbykeep)
  --fresh              forgets them first
  --clock SECONDS      the time, as seconds since 1970
  --zone TZ            the time zone, such as UTC-7
  --assets FOLDER      packed assets (build/assets)

Folders and pictures count from the project's folder.

)";

static void printHelp() {
    std::printf("%sSteps:\n", kHelp);
    for (auto& step : steps()) {
        std::string words = step.word;
        for (auto& argument : step.arguments) words += " " + argument;
        std::printf("  %-20s %s\n", words.c_str(), step.help.c_str());
    }
    std::printf("\nExample: ./play --headless dialog settings wait 1 tap btngift wait 1 shot code.png\n");
}

static Size readSize(const std::string& text) {
    float width = 0, height = 0;
    if (std::sscanf(text.c_str(), "%fx%f", &width, &height) != 2 || width < 100 || height < 100)
        fail("--size takes something like 1600x960");
    return {width, height};
}

static int readMood(const std::string& word) {
    constexpr std::string_view kMoods[]{"friendly", "slow", "silent", "wrong"};  // as SampleBackend::Mood
    auto mood = std::ranges::find(kMoods, word);
    if (mood == std::end(kMoods)) fail("--server takes slow, silent or wrong");
    return int(mood - std::begin(kMoods));
}

// With what a repair and a payment under way leave beside them: the game would take it up again.
static void forgetSaves(const std::string& profile) {
    for (const char* save : {"/settings.db", "/server.db"})
        for (const char* part : {"", "-wal", "-shm", ".damaged", ".damaged-wal", ".rescued"})
            std::filesystem::remove(profile + save + part);
    std::filesystem::remove(profile + "/unheard");
}

Options readOptions(int count, char** words) {
    Options options;
    bool fresh = false;
    const char* home = std::getenv("HOME");
    options.profile = std::string(home ? home : ".") + "/.tabbykeep";

    int at = 1;
    auto next = [&] {
        if (at >= count) fail(std::string(words[at - 1]) + " needs a value");
        return std::string(words[at++]);
    };
    while (at < count && std::string(words[at]).starts_with("--")) {
        std::string option = next();
        if (option == "--help") {
            printHelp();
            std::exit(0);
        } else if (option == "--size") {
            options.window = readSize(next());
        } else if (option == "--headless") {
            options.headless = true;
        } else if (option == "--offline") {
            options.offline = true;
        } else if (option == "--server") {
            options.serverMood = readMood(next());
        } else if (option == "--profile") {
            options.profile = next();
        } else if (option == "--fresh") {
            fresh = true;
        } else if (option == "--clock") {
            options.clock = std::atof(next().c_str());
        } else if (option == "--zone") {
            Clock::setTimeZone(next());
        } else if (option == "--assets") {
            options.assets = next();
        } else {
            fail("unknown option " + option + "; --help lists them");
        }
    }
    needAssets(options.assets);
    options.script.assign(words + at, words + count);
    if (fresh) forgetSaves(options.profile);
    return options;
}
