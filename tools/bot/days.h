// A player who comes back each day, for five stages and three battles in the arena. What each evening leaves
// in the purse, and how much was new in each week, are rows of two tables.
#pragma once

struct BotOptions;

void liveDays(const BotOptions& options);
