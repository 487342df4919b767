// Follows the rounds of an endless battle: each one beyond the player's best brings a gift point.
#pragma once

class cEndlessCheck {
public:
    cEndlessCheck();
    void setCurRound(int round);

private:
    int _bestRound;
};
