// Purchases in the platform's store.
#pragma once

#include <string>

class IAP_Utils {
public:
    static void Init();  // tells the store which products there are
    static std::string GetListSKU();
    static std::string GetPackageSKU(const std::string& product);  // empty for one that is not in the table
    static std::string GetPrice(const std::string& product);  // as the store writes it; empty without a store
    static void PurchaseProduct(const std::string& product);  // StorePurchase hears the answer

    inline static std::string _publicKey;  // the store's, for the signatures of purchases
};
