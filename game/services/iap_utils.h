// Purchases in the platform's store.
#pragma once

#include <string>

class IAP_Utils {
public:
    static void Init();  // tells the store which products there are
    static std::string GetListSKU();

    inline static std::string _publicKey;  // the store's, for the signatures of purchases
};
