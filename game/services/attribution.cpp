#include "game/services/attribution.h"

#include "game/services/java_call.h"

void qmxAdjust::trackEvent(const std::string& token) {
    callJava("org/qmxSDK/qmxSDK", "trackAdjustToken", {token});
}

void qmxAppflyer::trackEvent(const std::string& name, const std::string& first, const std::string& second) {
    callJava("org/qmxSDK/qmxAppflyer", "trackBonus", {name, first, second});
}

void qmxAppflyer::trackRevenue(float amount, const std::string& product, const std::string& sku,
                               const std::string& currency) {
    callJava("org/qmxSDK/qmxAppflyer", "trackRevenue", {amount, product, sku, currency});
}
