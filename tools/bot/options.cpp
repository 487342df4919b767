#include "tools/bot/options.h"

#include <cstdio>
#include <cstdlib>
#include <functional>

#include "game/core/utils.h"
#include "host/run.h"
#include "host/start.h"

static constexpr const char* kHelp = R"(bot [options]

Plays as a fair player who pays nothing, and prints a line for each battle. Without --play and --stage it plays
the campaign on from where its profile stands.

  --profile FOLDER   where its saves lie (build/bot); a new player when there is none
  --assets FOLDER    packed assets (build/assets)
  --seed 1           another one, another course
  --beginner yes     who is slow, and never merges
  --merging no       who is quick, but never merges
  --hasty yes        who never improves anything between battles
  --only CAT         every card is this cat

  --location 1       the map
  --stages 100       how far
  --tries 25         for one stage, before it gives up
  --keep FOLDER      keeps the profile as it comes to each stage, as FOLDER/1-12

  --days 50          lives so many days: five stages and three arena battles each
  --clock SECONDS    since 1970: when it begins; a profile that goes on needs a later time than before

  --play NAME        arena, endless, or a challenge such as bat_cave
  --stage 12         one stage of the map
  --battles 10       how many of them
  --level 8          brings all cats to this level first
  --cats A,B         chooses these for their classes then
)";

BotOptions readBotOptions(int count, char** words) {
    BotOptions options;
    auto number = [](int& value) {
        return [&value](const std::string& word) { value = std::atoi(word.c_str()); };
    };
    auto text = [](std::string& value) { return [&value](const std::string& word) { value = word; }; };
    const std::pair<std::string_view, std::function<void(const std::string&)>> known[] = {
        {"--profile", text(options.profile)},
        {"--assets", text(options.assets)},
        {"--seed", number(options.seed)},
        {"--beginner", [&](const std::string& word) { options.isBeginner = word == "yes"; }},
        {"--merging", [&](const std::string& word) { options.isMerging = word == "yes"; }},
        {"--hasty", [&](const std::string& word) { options.isHasty = word == "yes"; }},
        {"--only", text(options.only)},
        {"--location", number(options.location)},
        {"--stages", number(options.stages)},
        {"--tries", number(options.tries)},
        {"--days", number(options.days)},
        {"--clock", [&](const std::string& word) { options.clock = std::atof(word.c_str()); }},
        {"--keep", text(options.keep)},
        {"--play", text(options.play)},
        {"--stage", number(options.stage)},
        {"--battles", number(options.battles)},
        {"--level", number(options.level)},
        {"--cats", [&](const std::string& word) { options.cats = cUtils::split(word, ","); }},
    };
    for (int i = 1; i < count; i += 2) {
        std::string_view name = words[i];
        if (name == "--help") std::exit(std::printf("%s", kHelp) < 0);
        auto option = std::ranges::find(known, name, [](auto& one) { return one.first; });
        if (option == std::end(known)) fail("the bot knows no " + std::string(name) + "; see --help");
        if (i + 1 == count) fail(std::string(name) + " needs a value");
        option->second(words[i + 1]);
    }
    needAssets(options.assets);
    return options;
}
