// Follows the rounds of an endless battle: each one beyond the player's best brings a gift point.
#pragma once

class cEndlessCheck {
public:
    cEndlessCheck();
    int setCurRound(int round);  // the gift points that it brings

private:
    int _bestRound;
};
