// The salesman's goods: a set of four, each sold once. Every set comes before one comes again, and each stays
// for twelve hours, or until somebody looks.
#pragma once

#include <string>

// Belongs to the player's profile.
class cBlackMarket {
public:
    void checkLoad();  // brings the next set when its time has come

    int getGiftIdx() const;  // of the set, in its table; -1 before the first
    bool isBought(int slot) const;
    void setBought(int slot);
    int getTimeRefeshLeft() const;  // in seconds

    // --- For sales: `what` is the set of goods and the slot in it, "3:1". A sale sends "ReloadSaleMan".
    static bool isOnSale(const std::string& what);
    static void sold(const std::string& what);

private:
    void refeshSlot();
};
