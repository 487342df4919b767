#include "game/services/iap_utils.h"

#include "engine/base/chance.h"
#include "engine/base/text.h"
#include "game/core/data_json.h"
#include "game/core/utils.h"
#include "game/services/java_call.h"

static const std::string kClass = "org/qmxSDK/qmxSDK";

static const ulo::Json& catalogue() {
    return cDataJson::getJson(json_iap).at("android");
}

void IAP_Utils::Init() {
    callJava(kClass, "initIAP", {_publicKey, GetListSKU()});
}

std::string IAP_Utils::GetListSKU() {
    std::string list;
    for (const ulo::Json& product : catalogue()) {
        if (!list.empty()) list += ";";
        list += product.toString("sku");
    }
    return list;
}

std::string IAP_Utils::GetPackageSKU(const std::string& product) {
    return catalogue().at(product).toString("sku");
}

std::string IAP_Utils::GetProduct(const std::string& sku) {
    for (const ulo::Json& product : catalogue())
        if (product.toString("sku") == sku) return std::string(product.getKeyName());
    return "";
}

float IAP_Utils::GetDollars(const std::string& product) {
    return catalogue().at(product).toFloat("dollars");
}

std::string IAP_Utils::GetPrice(const std::string& product) {
    std::string sku = GetPackageSKU(product);
    if (sku.empty()) return "";
    auto words = std::get<std::string>(callJava(kClass, "getPriceItem", {sku}, ""));
    float dollars = GetDollars(product);
    return words.empty() && dollars > 0 ? format("$%.2f", dollars) : words;
}

bool IAP_Utils::PurchaseProduct(const std::string& product) {
    std::string sku = GetPackageSKU(product);
    if (sku.empty()) return false;
    std::string payload = format("%s%d%d", product, cUtils::getCurTime(), Chance::next() % 1000000);
    return tellJava(kClass, "purchaseItem", {sku, payload});
}
