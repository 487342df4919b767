// The salesman's goods: a set of four, each sold once. Every set comes before one comes again, and each stays
// for twelve hours, or until somebody looks.
#pragma once

// Belongs to the player's profile.
class cBlackMarket {
public:
    void checkLoad();  // brings the next set when its time has come

    int getGiftIdx() const;  // of the set, in its table; -1 before the first
    bool isBought(int slot) const;
    void setBought(int slot);
    int getTimeRefeshLeft() const;  // in seconds

private:
    void refeshSlot();
};
