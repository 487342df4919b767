// The platform's store, as the Java side reaches it. Products go by their key in the catalogue; the store
// knows them by their SKU. Shops sell through cSale.
#pragma once

#include <string>

class IAP_Utils {
public:
    static void Init();  // tells the store which products there are
    static std::string GetListSKU();
    static std::string GetPackageSKU(const std::string& product);  // empty for one that is not sold
    static std::string GetProduct(const std::string& sku);

    static float GetDollars(const std::string& product);
    static std::string GetPrice(const std::string& product);  // as the store words it, else in dollars
    static bool PurchaseProduct(const std::string& product);  // false when the store could not be asked

    inline static std::string _publicKey;  // the store's, for the signatures of purchases
};
