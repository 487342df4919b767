// What the bot can play. Each battle is a line of the same columns, which tools/bot/table sums up.
#pragma once

#include <string>

#include "tools/bot/fight.h"

struct BotOptions;

void playBattles(const BotOptions& options);

// --- One battle, and its line
constexpr int kStagesForDesert = 30;
Outcome playOne(const BotOptions& options, const std::string& name, int attempt);
// The next stage of a map, after so many losses there. Answers how many in a row it are now.
int playStage(const BotOptions& options, int location, int losses);
