#include "game/services/iap_utils.h"

#include "engine/base/chance.h"
#include "engine/base/text.h"
#include "game/core/data_json.h"
#include "game/core/utils.h"
#include "game/services/java_call.h"

void IAP_Utils::Init() {
    callJava("org/qmxSDK/qmxSDK", "initIAP", {_publicKey, GetListSKU()});
}

std::string IAP_Utils::GetListSKU() {
    std::string list;
    for (const ulo::Json& product : cDataJson::getJson(json_iap).at("android")) {
        if (!list.empty()) list += ";";
        list += product.toString("sku");
    }
    return list;
}

std::string IAP_Utils::GetPackageSKU(const std::string& product) {
    return cDataJson::getJson(json_iap).at("android").at(product).toString("sku");
}

std::string IAP_Utils::GetPrice(const std::string& product) {
    std::string sku = GetPackageSKU(product);
    if (sku.empty()) return "";
    return std::get<std::string>(callJava("org/qmxSDK/qmxSDK", "getPriceItem", {sku}, std::string()));
}

// The payload tells purchases of one product apart.
void IAP_Utils::PurchaseProduct(const std::string& product) {
    std::string sku = GetPackageSKU(product);
    if (sku.empty()) return;
    std::string payload = format("%s%d%d", product, cUtils::getCurTime(), int(Chance::next() % 1000000));
    callJava("org/qmxSDK/qmxSDK", "purchaseItem", {sku, payload});
}
