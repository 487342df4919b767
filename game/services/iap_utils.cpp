#include "game/services/iap_utils.h"

#include "game/core/data_json.h"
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
