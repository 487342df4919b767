// The salesman's changing goods.
#pragma once

class cBlackMarket {
public:
    void checkLoad() {}  // he has no goods yet
};
