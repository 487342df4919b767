// The salesman's changing goods.
#pragma once

class cBlackMarket {
public:
    void checkLoad() {}  // he has no goods yet
    static constexpr int kSlots = 4;
    bool isBought(int slot) const;
    void setBought(int slot);
};
