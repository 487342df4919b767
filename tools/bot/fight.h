// One battle, played through the doors that fingers take: one thing at a time, and a second for each.
#pragma once

#include <string>

struct BotOptions;

struct Outcome {
    int result;  // of cGameView::Result
    double seconds;
    double castle;      // what is left of it, in percent
    double inDanger;    // the last seconds, since it was as good as whole
    double emptyHand;   // the last seconds, since there was a card
    std::string hitBy;  // who hurt the castle, in which wave, by how many percent: "Bat/3:40"
};

// The battle that is on its way, until the player is back in the lobby.
Outcome fight(const BotOptions& options);
