// What the bot is asked to play, and as whom.
#pragma once

#include <string>
#include <vector>

struct BotOptions {
    std::string assets = "build/assets", profile = "build/bot";
    int seed = 1;
    bool isBeginner = false;  // slow, and doesn't merge
    bool isMerging = true;
    bool isHasty = false;  // from battle to battle, and never improves anything
    std::string only;      // the one cat that is played

    // --- The campaign
    int location = 1, stages = 100;  // up to that one
    int tries = 25;                  // for one stage, before it gives up
    std::string keep;                // where the player is kept as they come to each stage

    int days = 0;      // to live, in place of the campaign alone
    double clock = 0;  // where they begin; 0 for what the seed says

    // --- Or something else, again and again
    std::string play;  // "arena", "endless" or a challenge
    int stage = 0;
    int battles = 10;
    int level = 0;                  // raises all cats to it first
    std::vector<std::string> cats;  // chosen for their classes then
};

BotOptions readBotOptions(int count, char** words);  // answers --help itself
