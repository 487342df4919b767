// What the bot can play. Each battle is a line of the same columns, which tools/bot/table sums up.
#pragma once

struct BotOptions;

void playBattles(const BotOptions& options);
